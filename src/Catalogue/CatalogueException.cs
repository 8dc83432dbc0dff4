namespace Catalogue;

/// <summary>Thrown if the configuration is invalid. The message names the item, the value and the error.</summary>
public sealed class CatalogueException(string message, Exception? cause = null) : Exception(message, cause);
