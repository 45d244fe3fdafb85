import { host } from "#host/host";

export enum ReadFileType {
  DATA_URL = 0,
  TEXT = 1,
  /** A text with one character per byte. */
  BINARY = 2,
  ARRAYBUFFER = 3,
}

const CHOOSER = "file_input";

/** Lets a player of the browser build pick a local file, read it, and save a text as a download. */
export class LocalFileUtils {
  private static instance?: LocalFileUtils;
  static getInstance(): LocalFileUtils {
    return (LocalFileUtils.instance ??= new LocalFileUtils());
  }

  /** Opens the file chooser; the callback gets the first file that the player picks. */
  openLocalFile(accept: string | null | undefined, callback: (file: File) => void): void {
    let chooser = document.getElementById(CHOOSER) as HTMLInputElement | null;
    if (!chooser) {
      chooser = document.createElement("input");
      Object.assign(chooser, { id: CHOOSER, type: "file", className: "fileToUpload" });
      Object.assign(chooser.style, { opacity: "0", position: "absolute" });
      document.body.appendChild(chooser);
    }
    chooser.accept = accept || ".*";
    // The same file may be picked again.
    chooser.value = "";
    chooser.onchange = () => {
      const file = chooser.files?.[0];
      if (file) callback(file);
    };
    chooser.click();
  }

  /** Reads a file; the callback gets nothing when that fails. */
  readLocalFile(file: Blob, type: ReadFileType, callback: (content: string | ArrayBuffer | null) => void): void {
    void read(file, type).then(callback, () => callback(null));
  }

  /** Downloads the text under this name; does nothing outside browsers. */
  saveForBrowser(content: string, fileName: string): void {
    if (!["desktop", "mobile"].includes(host().platform)) return;
    console.log("浏览器");
    const address = URL.createObjectURL(new Blob([content], { type: "application/json" }));
    const link = document.createElement("a");
    Object.assign(link, { href: address, download: fileName, textContent: "Download File" });
    link.click();
    URL.revokeObjectURL(address);
  }
}

async function read(file: Blob, type: ReadFileType): Promise<string | ArrayBuffer> {
  if (type === ReadFileType.TEXT) return file.text();
  const buffer = await file.arrayBuffer();
  if (type === ReadFileType.ARRAYBUFFER) return buffer;
  const binary = Array.from(new Uint8Array(buffer), (byte) => String.fromCharCode(byte)).join("");
  return type === ReadFileType.BINARY ? binary : `data:${file.type || "application/octet-stream"};base64,${btoa(binary)}`;
}
