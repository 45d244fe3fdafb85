import { parseObject } from "#core/data/json";
import { escapeRichText } from "#engine/text/rich_text_markup";

/** Puts the values in the places of "%s" and "%d", in order; places without a value stay as they are. */
export function fill(template: string, values: readonly unknown[]): string {
  let used = 0;
  return template.replace(/%[sd]/g, (place) => (used < values.length ? String(values[used++]) : place));
}

/** The same for rich text: the values may be names that players chose. */
export function fillMarkup(template: string, values: readonly unknown[]): string {
  return fill(
    template,
    values.map((value) => escapeRichText(String(value))),
  );
}

/** The entries of a JSON array; none for any other text. */
export function parseList(text: string | undefined): unknown[] {
  const list = parseObject(text);
  return Array.isArray(list) ? list : [];
}
