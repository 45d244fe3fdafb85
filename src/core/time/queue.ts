/** First in, first out; the battle keeps its waiting frames in it. */
export class Queue<T> {
  /** The index that the next item takes. */
  private count = 0;
  /** The index of the oldest item. */
  private lowestCount = 0;
  private readonly items = new Map<number, T>();

  enqueue(item: T): void {
    this.items.set(this.count++, item);
  }

  /** Removes and returns the oldest item. */
  dequeue(): T | undefined {
    const item = this.peek();
    if (this.items.delete(this.lowestCount)) this.lowestCount++;
    return item;
  }

  peek(): T | undefined {
    return this.items.get(this.lowestCount);
  }

  isEmpty(): boolean {
    return this.items.size === 0;
  }

  size(): number {
    return this.items.size;
  }

  clear(): void {
    this.items.clear();
    this.count = this.lowestCount = 0;
  }

  toString(): string {
    return [...this.items.values()].join(",");
  }
}
