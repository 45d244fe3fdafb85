/** What the build fills in; a comparison with it decides which code is left out. */
interface ImportMeta {
  readonly env: { readonly MODE: string };
}
