import { expect, test } from "vitest";
import { KeptFiles } from "./kept_files";

test("a file is fetched again only after others have pushed it out, the longest unused first", async () => {
  const fetched: string[] = [];
  const files = new KeptFiles(10);
  for (const url of "abacab") await files.read(url, async () => (fetched.push(url), new Blob(["1234"])));
  expect(fetched.join("")).toBe("abcb");
});
