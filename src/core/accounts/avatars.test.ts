/*
 * Checks that getAvatarUrl puts the current backend address before an uploaded portrait's path,
 * leaves a picture elsewhere as it is, and makes a seed of other text.
 */
import { expect, test } from "vitest";
import { BACKEND_URL } from "../config";
import { getAvatarUrl } from "./avatars";

const path = "/storage/v1/object/public/app-assets/avatars/7/avatar-1.jpg";

test.each([
  { name: "an uploaded portrait", stored: path, shown: BACKEND_URL + path },
  {
    name: "one from before the address changed",
    stored: `http://10.0.0.4:3000${path}`,
    shown: BACKEND_URL + path,
  },
  { name: "a picture elsewhere", stored: "https://files.test/a.jpg", shown: "https://files.test/a.jpg" },
  { name: "a seed", stored: "mei", shown: "/avatars/avataaars/svg?seed=mei" },
])("$name is shown from where it is now", ({ stored, shown }) => {
  // Even an address goes in as avatarSeed, since findPortrait tries it as a picture first.
  expect(getAvatarUrl({ avatarSeed: stored })).toBe(shown);
});
