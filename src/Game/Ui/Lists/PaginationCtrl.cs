namespace Game;

public sealed class PaginationOptions : WidgetItemOptions
{
    public string title = "";

    /// <summary>Items that a page can hold, and that the present one holds.</summary>
    public int maxPageSize = 10, currentPageSize;

    /// <summary>The first is 0.</summary>
    public int currentPage;

    public int maxPageCount = 20;
}

/// <summary>Turns the pages of a list that the server hands out in pieces.</summary>
public sealed class PaginationCtrl : WidgetItemCtrl
{
    [Part] public Button PrevPageButton, NextPageButton;
    [Part] public Label Label;

    /// <summary>Told by how many pages to go on: -1 or 1.</summary>
    public Signal<int> OnPageChanged;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not PaginationOptions own) return;
        Label.Text = own.title;
        PrevPageButton.Interactable = own.currentPage > 0;
        // A page that is not full is the last.
        NextPageButton.Interactable = own.currentPage < own.maxPageCount - 1 && own.currentPageSize == own.maxPageSize;
    }

    public void OnClickPaginationButton(int pageNumber) => OnPageChanged.Raise(pageNumber);
}
