/*
 * Checks which stored addresses are accepted as pictures.
 */
import { expect, test } from "vitest";
import { getPictureAddress } from "./pictures";

test.each([
  ["https://files.example/a.jpg", true],
  ["data:image/jpeg;base64,AA", true],
  ["javascript:alert(1)", false],
  ["data:text/html,<script>alert(1)</script>", false],
  [" javascript:alert(1)//https://x", false],
  [null, false],
])("the stored address %j is followed: %s", (address, isFollowed) => {
  expect(getPictureAddress(address)).toBe(isFollowed ? address : undefined);
});
