/** What `npm start` runs once everything is built. */
import { startLocalServer } from "./server";

const at = process.argv.indexOf("--port");
const port = at < 0 ? 8080 : Number(process.argv[at + 1]);
const server = await startLocalServer(port).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== "EADDRINUSE") throw error;
  console.error(`\nPort ${port} is in use, perhaps by an earlier start. Another one: npm start -- --port ${port + 1}`);
  process.exit(1);
});
console.log(`\nThe game is ready: ${server.url}\nEnd it with Ctrl+C.`);
