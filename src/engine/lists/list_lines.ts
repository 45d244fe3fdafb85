/**
 * Where the lines of a list lie along its way. All lines have the size of the template until one is measured, so that a
 * list of any length costs nothing before it is scrolled.
 */
export class ListLines {
  count = 0;
  /** The measured lines in order, what each is larger than the others, and the sum of that up to and with each. */
  private lines: number[] = [];
  private extras: number[] = [];
  private sums: number[] = [];

  constructor(
    readonly size: number,
    readonly gap: number,
  ) {}

  /** Where a line begins; for the line after the last, where it would begin. */
  start(line: number): number {
    const before = this.find(line) - 1;
    return line * (this.size + this.gap) + (this.sums[before] ?? 0);
  }

  sizeOf(line: number): number {
    const at = this.find(line);
    return this.size + (this.lines[at] === line ? this.extras[at]! : 0);
  }

  get length(): number {
    return this.count ? this.start(this.count) - this.gap : 0;
  }

  /** The last line that begins at or before a place; the first one when there is none. */
  lineAt(place: number): number {
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.start(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  /** Notes a line's real size; true when it was thought to have another one. */
  measure(line: number, size: number): boolean {
    if (Math.abs(size - this.sizeOf(line)) < 0.01) return false;
    const at = this.find(line);
    if (this.lines[at] === line) this.extras[at] = size - this.size;
    else {
      this.lines.splice(at, 0, line);
      this.extras.splice(at, 0, size - this.size);
    }
    this.sumFrom(at);
    return true;
  }

  /** Takes a line out; those after it move up. */
  remove(line: number): void {
    const at = this.find(line);
    if (this.lines[at] === line) {
      this.lines.splice(at, 1);
      this.extras.splice(at, 1);
    }
    for (let i = at; i < this.lines.length; i++) this.lines[i]!--;
    this.sumFrom(at);
    this.count--;
  }

  private sumFrom(at: number): void {
    this.sums.length = this.lines.length;
    for (let i = at; i < this.lines.length; i++) this.sums[i] = (this.sums[i - 1] ?? 0) + this.extras[i]!;
  }

  /** The position of the first measured line that isn't before this one. */
  private find(line: number): number {
    let low = 0;
    let high = this.lines.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.lines[middle]! < line) low = middle + 1;
      else high = middle;
    }
    return low;
  }
}
