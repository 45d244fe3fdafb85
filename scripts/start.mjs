// `npm start`: installs, builds, starts the local server and prints where to play. `-- --watch` rebuilds on changes,
// `-- --port 8080` chooses the port.
import { buildClient } from "./client.mjs";
import { buildContent, watchSources } from "./content.mjs";
import { installPackages } from "./install.mjs";
import { runScript } from "./steps.mjs";

await installPackages();
const [content, client] = await Promise.all([buildContent(), buildClient()]);
if (!client) process.exit(1);
if (!content) console.error("Some content has errors (above); the game starts with the rest");

if (process.argv.includes("--watch")) {
  let building = Promise.resolve();
  watchSources(() => {
    building = building.then(async () => {
      const built = await Promise.all([buildContent(), buildClient()]);
      console.log(built.every(Boolean) ? "Rebuilt: reload the page" : "The last change does not build");
    });
  });
}
const { code } = await runScript("scripts/serve.ts", process.argv.slice(2));
process.exit(code);
