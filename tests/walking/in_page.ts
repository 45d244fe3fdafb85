/** The source of a call that a page can run. Functions travel as text, so they use nothing from outside; values as JSON. */
export function inPage<A extends unknown[]>(run: (...values: A) => unknown, ...values: A): string {
  const sources = values.map((value) => (typeof value === "function" ? String(value) : (JSON.stringify(value) ?? "undefined")));
  // The tests' compiler marks functions with a helper that the page lacks.
  return `((__name) => (${run})(${sources.join(", ")}))((f) => f)`;
}
