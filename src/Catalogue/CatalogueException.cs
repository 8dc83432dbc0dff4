namespace Catalogue;

/// <summary>The configuration is damaged. The message names the item, the value and what is wrong with it.</summary>
public sealed class CatalogueException(string message, Exception? cause = null) : Exception(message, cause);
