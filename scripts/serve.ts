/** What `npm start` runs once everything is built. */
import { startLocalServer } from "./server";

const at = process.argv.indexOf("--port");
const server = await startLocalServer(at < 0 ? 8080 : Number(process.argv[at + 1]));
console.log(`\nThe game is ready: ${server.url}\nEnd it with Ctrl+C.`);
