/*
 * Checks how a call is signed in two separate steps: CallSignature.TextOf turns the fields into
 * one text, and CallSignature.Sign turns such a text into "a::" and a digest.
 */
namespace Server.Tests;

public sealed class SignatureTests
{
    const string Secret = "0123456789abcdefghijABCDEFGHIJklmnopqrstKLMNOPQRST";

    /// <summary>
    /// Names are in ordinal order: capitals, then the underscore, then small letters, so "UIDKey"
    /// precedes "_p". Values are not escaped. "__h" and "__hparams" leave their separators behind,
    /// hence "&amp;&amp;__s=s1".
    /// </summary>
    [Theory]
    [InlineData("__v=812 __u=u1 __t=t __s=s1 id=7", "__s=s1&__t=t&__u=u1&__v=812&id=7")]
    [InlineData("id=7 __v=812 _s=x al=[]", "__v=812&_s=x&al=[]&id=7")]
    [InlineData("uid=1 UIDKey=k _p=default u2=2", "UIDKey=k&_p=default&u2=2&uid=1")]
    [InlineData("a= ab=&%", "a=&ab=&%")]
    [InlineData("__h=x __hparams=y __s=s1", "&&__s=s1")]
    public void Signed_parameters_have_a_fixed_order(string fields, string text) =>
        Assert.Equal(text,
            CallSignature.TextOf(fields.Split(' ').Select(field => field.Split('=', 2))
                .ToDictionary(field => field[0], field => (string?)field[1])));

    /// <summary>
    /// The last two rows share a digest, so signing does not distinguish "é" from the emoji.
    /// </summary>
    [Theory] // calculated with another program
    [InlineData("__s=s1&__t=t&__u=u1&__v=812&id=7", "b2ccd9acc79cf306b0c610602b6b399f6451375586bf50c681c75fa82886d9f9")]
    [InlineData("__v=812&n=José", "395ce9cfcd0558b23e3f5d5672b72d8540676c1c8cebb511305341f22c967c1c")]
    [InlineData("__v=812&n=Jos😀", "395ce9cfcd0558b23e3f5d5672b72d8540676c1c8cebb511305341f22c967c1c")]
    public void Signatures_match_independently_calculated_values(string text, string digits) =>
        Assert.Equal("a::" + digits, CallSignature.Sign(text, Secret));
}
