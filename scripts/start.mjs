// `npm start`: installs, builds, starts the local server and prints where to play. `-- --watch` rebuilds on changes,
// `-- --port 8080` chooses the port.
import { buildClient } from "./client.mjs";
import { watchSources } from "./content.mjs";
import { installPackages } from "./install.mjs";
import { runScript } from "./steps.mjs";

// A plain `kill` of npm ends npm and its shell, but tells nobody else.
const shell = process.ppid;
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== shell && process.kill(process.pid), 1000).unref();

await installPackages();
if (!(await buildClient({ compress: true }))) process.exit(1);

if (process.argv.includes("--watch")) {
  let building = Promise.resolve();
  watchSources(() => {
    building = building.then(async () => {
      console.log((await buildClient()) ? "Rebuilt: reload the page" : "The last change does not build");
    });
  });
}
const { code } = await runScript("scripts/serve.ts", process.argv.slice(2));
process.exit(code);
