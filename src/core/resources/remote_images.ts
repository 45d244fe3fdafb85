import { type ImageAsset, loadRemoteImage } from "#engine/assets/assets";

interface Download {
  image: Promise<ImageAsset>;
  /** How many wait for it. */
  waiting: number;
}

const downloads = new Map<string, Download>();

/** A picture from an http or https address, with one reference for each caller; who asks during the download shares it. */
export function downloadImage(address: string): Promise<ImageAsset> {
  let download = downloads.get(address);
  if (!download) {
    const made: Download = {
      waiting: 0,
      image: loadRemoteImage(address)
        .finally(() => downloads.delete(address))
        .then((image) => {
          for (let i = 0; i < made.waiting; i++) image.addRef();
          return image;
        }),
    };
    downloads.set(address, (download = made));
  }
  download.waiting++;
  return download.image;
}
