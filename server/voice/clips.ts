import { mkdir, readdir, readFile, rm, stat, utimes } from "node:fs/promises";
import { join } from "node:path";
import { hasRoom, writeWhole } from "../disk";

const MEGABYTE = 1024 * 1024;
/** The whole vocabulary takes a tenth of it. */
const LIMIT = 256 * MEGABYTE;
/** Of the limit, when it has been passed and the clips that were heard longest ago go. */
const LEFT = 0.8;

export type ClipStore = ReturnType<typeof createClipStore>;

/** Keeps spoken clips on the disk: to speak takes a second of a processor, and learners hear the same words for years. */
export function createClipStore(folder: string, limit = LIMIT) {
  let size: number | undefined;

  const list = async () =>
    Promise.all(
      (await readdir(folder)).map(async (name) => {
        const { size, mtimeMs } = await stat(join(folder, name));
        return { name, size, heardAt: mtimeMs };
      }),
    );

  async function makeRoom() {
    const clips = (await list()).sort((a, b) => b.heardAt - a.heardAt);
    size = 0;
    for (const clip of clips) {
      if (size + clip.size <= limit * LEFT) size += clip.size;
      else await rm(join(folder, clip.name), { force: true });
    }
  }

  return {
    async read(name: string): Promise<Buffer | null> {
      const file = join(folder, name);
      const clip = await readFile(file).catch(() => null);
      const now = new Date();
      if (clip) await utimes(file, now, now).catch(() => {});
      return clip;
    },
    /** Where there is no room, the clip is simply spoken again another time. */
    async write(name: string, clip: Buffer): Promise<void> {
      await mkdir(folder, { recursive: true });
      if (!(await hasRoom(folder, clip.length))) return;
      size ??= (await list()).reduce((sum, known) => sum + known.size, 0);
      await writeWhole(join(folder, name), clip);
      size += clip.length;
      if (size > limit) await makeRoom();
    },
  };
}
