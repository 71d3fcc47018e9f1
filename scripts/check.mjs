import { spawnSync } from "node:child_process";

const STEPS = [
  ["Types", "npx", ["tsc", "--noEmit"]],
  ["Format and lint", "npx", ["biome", "ci", "."]],
  ["Tests", "npm", ["test"]],
];

for (const [name, command, args] of STEPS) {
  console.log(`\n== ${name}`);
  const { status } = spawnSync(command, args, { stdio: "inherit" });
  if (status !== 0) {
    console.error(`\n${name}: failed.`);
    process.exit(status ?? 1);
  }
}
