const DIRECTIVE = /%(?:%|(-)?([+ ])?(0)?(\d+)?(?:\.(\d)?)?([bcdfosxX]))/g;

const toInteger = (argument: unknown): number => Number.parseInt(String(argument), 10);

/** The value of one directive without its sign, and whether the value is below zero. */
function convert(argument: unknown, letter: string, precision: number | undefined): [text: string, negative: boolean] {
  if (letter === "s") return [String(argument).slice(0, precision), false];
  if (letter === "f") return [Math.abs(Number(argument)).toFixed(precision ?? 6), Number(argument) < 0];
  const integer = toInteger(argument);
  const size = Math.abs(integer);
  if (letter === "c") return [String.fromCharCode(size), false];
  if (letter === "b") return [size.toString(2), false];
  const radix = letter === "d" ? 10 : letter === "o" ? 8 : 16;
  return [size.toString(radix), integer < 0];
}

/** Fills the placeholders of table texts and countdowns. */
export class StringUtils {
  /**
   * Formats in the manner of printf: "%d", "%02d", "%-5s", "%.2f", "%x", "%%" and so on. Gives nothing when the format
   * is no text or has more placeholders than there are arguments.
   */
  static format(format: string | null | undefined, ...args: unknown[]): string | undefined {
    if (typeof format !== "string") return undefined;
    let used = 0;
    const text = format.replace(
      DIRECTIVE,
      (directive, left?: string, plus?: string, zero?: string, width?: string, precision?: string, letter?: string) => {
        if (!letter) return "%";
        const [value, negative] = convert(args[used++], letter, precision ? Number(precision) : undefined);
        const isText = "bcs".includes(letter);
        const sign = isText ? "" : negative ? "-" : (plus ?? "");
        const gap = Math.max(0, Number(width ?? 0) - value.length - sign.length);
        let result: string;
        if (left) result = sign + value + " ".repeat(gap);
        else if (zero) result = sign + "0".repeat(gap) + value;
        else result = " ".repeat(gap) + sign + value;
        return directive.endsWith("X") ? result.toUpperCase() : result;
      },
    );
    return used > args.length ? undefined : text;
  }
}
