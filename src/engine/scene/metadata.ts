/** Decorators note what they mark under this symbol; hosts that lack it get it before any class is declared. */
(Symbol as { metadata: symbol }).metadata ??= Symbol("Symbol.metadata");
export {};
