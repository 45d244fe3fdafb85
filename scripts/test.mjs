// `npm test`: installs what is missing and runs every check; the last line sums up.
// `npm test -- generals` runs the quick checks, the tests of the catalogues, and else only tests and walks with that word in their path;
// `npm run walk generals` runs only the walks.
import { readFileSync, rmSync } from "node:fs";
import { availableParallelism, tmpdir } from "node:os";
import { join } from "node:path";
import { buildClient } from "./client.mjs";
import { buildContent } from "./content.mjs";
import { installBrowser, installPackages } from "./install.mjs";
import { locked, root, run, runScript } from "./steps.mjs";
import { nodeTestFiles, walkFiles } from "./test_files.mjs";

/** Seconds for all tests of a kind; the whole game needs 15 minutes, and a busy machine several times that. */
const limit = 3600;
const total = { passed: 0, failed: 0, skipped: 0 };
const chosen = process.argv.slice(2).filter((word) => word !== "--walks");
const onlyWalks = process.argv.includes("--walks");
/** Every room adds to the catalogues; these tell within seconds when it forgets a part. */
const catalogues = ["src/core/data/tables.test.ts", "src/main/hall/main_view.test.ts"];
/** What hangs most on the order in which the server's messages arrive: logins, red dots and each kind of fight. */
const ordered = ["src/login", "tests/red_dots.test.ts", "src/battle/flow/every_type.test.ts"];
/** A chosen run leaves most of the machine to others. */
const workers = chosen.length ? 2 : Math.max(2, availableParallelism() >> 1);
/** Tests in Node.js wait half of their time for modules, so more of them fit beside the walks. */
const nodeWorkers = chosen.length ? 2 : Math.ceil(workers * 1.5);
let started = Date.now();

/** Prints how a step went, its output only when something failed, and adds its counts. */
function report(name, { passed = 0, failed = 0, skipped = 0 }, output = "") {
  total.passed += passed;
  total.failed += failed;
  total.skipped += skipped;
  const seconds = Math.round((Date.now() - started) / 1000);
  console.log(`${failed ? "FAILED" : "ok    "} ${name}: ${passed} passed${failed ? `, ${failed} failed` : ""} (${seconds} s)`);
  if (failed && output) console.log(output.trimEnd());
}

const single = async (name, running) => {
  const { code, output } = await running;
  report(name, code === 0 ? { passed: 1 } : { failed: 1 }, output);
};

/** A step whose program leaves its counts in a JSON file; one that ends without it counts as one failure. */
async function counted(name, file, read, start) {
  const path = join(root, "build", file);
  rmSync(path, { force: true });
  const { code, output } = await start(path);
  let counts = { passed: 0, failed: 0 };
  try {
    counts = read(JSON.parse(readFileSync(path, "utf8")));
  } catch {
    // The exit code below tells.
  }
  if (code !== 0 && !counts.failed) counts.failed = 1;
  report(name, counts, output);
}

const bin = (name) => join(root, "node_modules/.bin", name);
const own = (counts) => counts;

/** Runs these test files, or all. */
async function nodeTests(files = [], name = "tests in Node.js", env = {}) {
  const read = ({ testResults, numPassedTests, numFailedTests, numPendingTests, numTodoTests }) => ({
    passed: numPassedTests,
    // A file that does not even load has no failed test of its own.
    failed: numFailedTests + testResults.filter(({ status, assertionResults }) => status === "failed" && !assertionResults.length).length,
    skipped: numPendingTests + numTodoTests,
  });
  await counted(name, "tests.json", read, (file) =>
    run(
      bin("vitest"),
      [
        "run",
        `--maxWorkers=${nodeWorkers}`,
        "--passWithNoTests",
        "--silent=passed-only",
        "--reporter=default",
        "--reporter=json",
        `--outputFile.json=${file}`,
        ...files,
      ],
      {
        quiet: true,
        limit,
        env,
      },
    ),
  );
}

async function browserTests() {
  const [browser, client] = await Promise.all([installBrowser(), buildClient()]);
  if (!browser) return report("tests in a browser", { failed: 1 }, "There is no Chromium: install one and put it on the PATH");
  report("client builds", client ? { passed: 1 } : { failed: 1 });
  if (!client) return;
  await counted("tests in a browser", "browser.json", own, (file) =>
    runScript("scripts/browser.ts", [file, ...chosen], { quiet: !chosen.length, limit, env: { WALKERS: workers } }),
  );
}

async function content() {
  report("content builds", (await buildContent()) ? { passed: 1 } : { failed: 1 });
}

/** What holds for the whole project and takes seconds, side by side with the tests. */
async function withChecks(tests) {
  started = Date.now();
  const quick = [
    single("format", run(bin("oxfmt"), ["--check"], { quiet: true })),
    single("types", run(bin("tsc"), ["-p", "."], { quiet: true })),
    single("lint", run(bin("oxlint"), ["--quiet", "src", "content", "server", "scripts", "tests"], { quiet: true })),
  ];
  await content();
  const checks = counted("content checks", "checks.json", own, (file) => runScript("content/checks.ts", [file], { quiet: true }));
  await Promise.all([...quick, checks, tests()]);
}

async function allNodeTests() {
  await nodeTests();
  await nodeTests(ordered, "the same when messages arrive in another order", { ORDER: "1" });
}

const everything = () => withChecks(() => Promise.all([allNodeTests(), browserTests()]));

async function chosenTests() {
  const walks = walkFiles(chosen).length;
  if (!walks && (onlyWalks || !nodeTestFiles(chosen).length))
    return report("choice", { failed: 1 }, `No test has "${chosen.join('" or "')}" in its path`);
  if (!onlyWalks) await nodeTests([...chosen, ...catalogues]);
  if (walks) await browserTests();
}

await installPackages();
if (onlyWalks) {
  await content();
  await chosenTests();
} else if (chosen.length) await withChecks(chosenTests);
else
  await locked(join(tmpdir(), "three-kingdoms-test.lock"), everything, () =>
    console.log("Waiting for another full run on this machine ..."),
  );

const skipped = total.skipped ? `, ${total.skipped} skipped` : "";
console.log(`\n${total.passed} passed, ${total.failed} failed${skipped}`);
process.exit(total.failed ? 1 : 0);
