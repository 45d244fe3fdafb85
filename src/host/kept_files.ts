/** Keeps the files that were read last, packed as they came: a screen that is opened again asks the network for nothing. */
export class KeptFiles {
  /** The longest unused first. */
  private readonly files = new Map<string, Blob>();
  private bytes = 0;

  constructor(private readonly mostBytes = 12e6) {}

  async read(url: string, fetchFile: () => Promise<Blob>): Promise<Blob> {
    const file = this.files.get(url) ?? (await fetchFile());
    this.forget(url);
    this.files.set(url, file);
    this.bytes += file.size;
    for (const oldest of this.files.keys()) {
      if (this.bytes <= this.mostBytes) break;
      this.forget(oldest);
    }
    return file;
  }

  private forget(url: string): void {
    this.bytes -= this.files.get(url)?.size ?? 0;
    this.files.delete(url);
  }
}
