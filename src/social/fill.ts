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

/** A record out of JSON may throw when it is turned into a text or a number. */
export const plainValue = (value: unknown): string | number => (typeof value === "string" || typeof value === "number" ? value : "");

/** The texts and numbers of a JSON array, with an empty text for any other entry; none for a text that is no array. */
export function parseList(text: string | undefined): (string | number)[] {
  const list = parseObject(text);
  return Array.isArray(list) ? list.map(plainValue) : [];
}
