namespace Server;

/// <summary>
/// SQL scripts that upgrade the database, each from one version to the next. Never change a released script: add another one.
/// </summary>
static class Migrations
{
    public static readonly string[] All =
    [
        """
        CREATE TABLE record (owner TEXT NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL, body TEXT NOT NULL, PRIMARY KEY (owner, kind, id)) WITHOUT ROWID;
        CREATE TABLE reply (number INTEGER PRIMARY KEY, user TEXT NOT NULL, session TEXT NOT NULL, signature TEXT NOT NULL, at INTEGER NOT NULL, body TEXT NOT NULL);
        CREATE UNIQUE INDEX reply_call ON reply (user, session, signature);
        CREATE INDEX reply_age ON reply (at);
        CREATE TABLE time (newest INTEGER NOT NULL);
        INSERT INTO time VALUES (0);
        """,
        "ALTER TABLE time ADD COLUMN device INTEGER NOT NULL DEFAULT 0; UPDATE time SET device = newest;",
        "DELETE FROM record WHERE kind = 'stat' AND owner BETWEEN '500001' AND '500200';", // residents' statistics are now simulated
    ];
}
