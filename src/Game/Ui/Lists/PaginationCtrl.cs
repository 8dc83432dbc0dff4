namespace Game;

public sealed class PaginationOptions : WidgetItemOptions
{
    public string title = "";

    /// <summary>Maximum number of items per page, and number of items on the current page.</summary>
    public int maxPageSize = 10, currentPageSize;

    /// <summary>Index of the current page, starting at 0.</summary>
    public int currentPage;

    public int maxPageCount = 20;
}

/// <summary>Buttons to browse a list that the server sends page by page.</summary>
public sealed class PaginationCtrl : WidgetItemCtrl
{
    [Part] public Button PrevPageButton, NextPageButton;
    [Part] public Label Label;

    /// <summary>Raised with -1 for the previous page, or 1 for the next one.</summary>
    public Signal<int> OnPageChanged;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not PaginationOptions own) return;
        Label.Text = own.title;
        PrevPageButton.Interactable = own.currentPage > 0;
        // A page that is not full is the last one.
        NextPageButton.Interactable = own.currentPage < own.maxPageCount - 1 && own.currentPageSize == own.maxPageSize;
    }

    public void OnClickPaginationButton(int pageNumber) => OnPageChanged.Raise(pageNumber);
}
