import { chromium } from "playwright-core";
import { buildClient } from "../scripts/client.mjs";
import { findBrowser } from "../scripts/install.mjs";
import { startLocalServer } from "../scripts/server";
import { PageGame } from "./page";

/** As many pixels as a phone of 390 x 844 points with three pixels each. */
const PHONE = {
  viewport: { width: 750, height: 1624 },
  deviceScaleFactor: 1170 / 750,
  userAgent: "Mozilla/5.0 (Linux; Android 14) Mobile",
};

/** Runs in the page, as text: counts the bytes of textures, of decoded pictures and of the canvases that texts are painted on. */
const count = `(() => {
  const gl = WebGL2RenderingContext.prototype;
  const after = (owner, name, note) => {
    const call = owner[name];
    owner[name] = function (...values) {
      const result = call.apply(this, values);
      note.call(this, values, result);
      return result;
    };
  };
  const textures = new Map();
  const copies = [];
  const bound = (context) => context.getParameter(context.TEXTURE_BINDING_2D);
  after(gl, "texImage2D", function (values) {
    const { width, height } = values.length > 6 ? { width: values[3], height: values[4] } : values[5];
    if (values[1] === 0) textures.set(bound(this), { bytes: width * height * 4, steps: 1 });
  });
  after(gl, "generateMipmap", function () { textures.get(bound(this)).steps = 4 / 3; });
  after(gl, "deleteTexture", ([texture]) => textures.delete(texture));
  after(window, "createImageBitmap", (_, made) => made.then((bitmap) => copies.push(new WeakRef(bitmap))));
  after(HTMLCanvasElement.prototype, "getContext", function ([kind]) { if (kind === "2d") copies.push(new WeakRef(this)); });
  // Drawing in software takes long, and changes nothing of this.
  gl.clear = () => {};
  window.drawCalls = 0;
  gl.drawElements = gl.drawArrays = () => void window.drawCalls++;
  const sum = (values) => values.reduce((a, b) => a + b, 0) / 1e6;
  window.pictureMemory = () => ({
    textures: sum([...textures.values()].map(({ bytes, steps }) => bytes * steps)),
    copies: sum([...new Set(copies.map((copy) => copy.deref()))].map((copy) => (copy ? copy.width * copy.height * 4 : 0))),
  });
})()`;

/** Megabytes of textures, and of decoded copies and painted texts. */
export async function pictureMemory({ page }: PageGame): Promise<{ textures: number; copies: number }> {
  await page.requestGC();
  return page.evaluate("pictureMemory()");
}

/** Measures the built client on a phone's main screen; its draw calls are counted in `drawCalls` instead of being made. */
export async function onPhone<T>(
  measure: (game: PageGame, server: Awaited<ReturnType<typeof startLocalServer>>) => Promise<T>,
): Promise<T> {
  if (!(await buildClient())) throw new Error("The client can't be built: see above");
  const args = ["--no-sandbox", "--use-gl=angle", "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist"];
  const browser = await chromium.launch({ executablePath: findBrowser(), args });
  const server = await startLocalServer(0);
  try {
    const page = await browser.newPage(PHONE);
    await page.addInitScript(count);
    const game = new PageGame(page);
    await page.goto(server.url);
    await game.logIn();
    return await measure(game, server);
  } finally {
    await browser.close();
    await server.close();
  }
}
