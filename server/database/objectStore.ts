/*
 * Stores each object as two files: its bytes, and its metadata as JSON beside them. Both paths
 * come from `fileOf`, so the methods find each other's files without an index. Reading an object
 * needs both files, and deleting removes both.
 */
import { createHash } from "node:crypto";
import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname, join } from "node:path";
import type { App } from "@supabase/lite";
import { writeWhole } from "../disk";

type StorageAdapter = NonNullable<App["_storageAdapter"]>;
type Metadata = Awaited<ReturnType<StorageAdapter["headObject"]>>;

/** Keeps the bytes of stored objects on disk. The name on disk is a hash: an object's own name may hold anything. */
export function createObjectStore(folder: string): StorageAdapter {
  const fileOf = (bucket: string, key: string) => {
    // As JSON the two parts stay apart: `["a","bc"]` and `["ab","c"]` differ, while simply joined
    // both would be `abc`.
    const name = createHash("sha256")
      .update(JSON.stringify([bucket, key]))
      .digest("hex");
    // The first two hex digits spread the files over at most 256 folders.
    return join(folder, name.slice(0, 2), name);
  };
  const readMetadata = async (file: string): Promise<Metadata> => {
    const stored = JSON.parse(await readFile(`${file}.json`, "utf8")) as Metadata;
    // JSON holds the date as text, but callers expect a `Date`. One without a date gets 1970.
    return { ...stored, lastModified: new Date(stored.lastModified ?? 0) };
  };

  return {
    driver: undefined,
    async getObject(bucket, key) {
      const file = fileOf(bucket, key);
      const [metadata, body] = await Promise.all([readMetadata(file), readFile(file)]);
      return { metadata, httpStatusCode: 200, body };
    },
    async uploadObject(bucket, key, _version, body, mimetype, cacheControl) {
      // `Response` turns the different kinds of body into bytes. The whole object is in memory
      // meanwhile, as its length and hash are needed before the metadata can be written.
      const bytes = new Uint8Array(await new Response(body as BodyInit).arrayBuffer());
      const metadata: Metadata = {
        cacheControl,
        mimetype,
        contentLength: bytes.length,
        size: bytes.length,
        lastModified: new Date(),
        eTag: `"${createHash("md5").update(bytes).digest("hex")}"`,
      };
      const file = fileOf(bucket, key);
      await mkdir(dirname(file), { recursive: true });
      // Metadata goes first, so the bytes of a new object never lie there without it.
      await writeWhole(`${file}.json`, JSON.stringify(metadata));
      await writeWhole(file, bytes);
      return metadata;
    },
    async deleteObject(bucket, key) {
      await remove(fileOf(bucket, key));
    },
    async deleteObjects(bucket, keys) {
      await Promise.all(keys.map((key) => remove(fileOf(bucket, key))));
    },
    async copyObject(fromBucket, from, _version, toBucket, to) {
      const [source, target] = [fileOf(fromBucket, from), fileOf(toBucket, to)];
      await mkdir(dirname(target), { recursive: true });
      // Copied unchanged, so the copy keeps the `eTag` and `lastModified` of its source. If there
      // is no source, this rejects before a file is written.
      await writeWhole(`${target}.json`, await readFile(`${source}.json`));
      await writeWhole(target, await readFile(source));
      const { eTag, lastModified } = await readMetadata(target);
      return { httpStatusCode: 200, eTag, lastModified };
    },
    headObject: (bucket, key) => readMetadata(fileOf(bucket, key)),
    // Only works out the path, without looking whether the object exists.
    async privateAssetUrl(bucket, key) {
      return `file://${fileOf(bucket, key)}`;
    },
  };
}

/**
 * With `force` a missing file is no error, so deleting an object twice succeeds.
 */
const remove = (file: string) =>
  Promise.all([rm(file, { force: true }), rm(`${file}.json`, { force: true })]);
