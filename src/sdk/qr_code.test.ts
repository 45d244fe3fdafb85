import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import { qrCode } from "./qr_code";

// Digests of codes that a reader has read back.
test.each([
  ["https://pay.example.com/o?id=1", 29, "aab7f642aac25fdc7ffefd0b82a638e9"],
  ["支付".repeat(50), 81, "7b6c27402d162d22d7e2e08dde9e366a"],
])("draws %s", (text, size, digest) => {
  const code = qrCode(text);
  expect(code).toHaveLength(size);
  expect(
    createHash("md5")
      .update(code.map((row) => row.map(Number).join("")).join("\n"))
      .digest("hex"),
  ).toBe(digest);
});

test("refuses a text that no code can hold", () => {
  expect(() => qrCode("x".repeat(1664))).toThrow("1664 bytes");
});
