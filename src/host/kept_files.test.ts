import { expect, test } from "vitest";
import { KeptFiles } from "./kept_files";

test("a file is fetched again only after others have pushed it out, the longest unused first", async () => {
  const fetched: string[] = [];
  const files = new KeptFiles(async (url) => (fetched.push(url), new Blob(["1234"])), 10);
  for (const url of "abacab") await files.read(url);
  expect(fetched.join("")).toBe("abcb");
});
