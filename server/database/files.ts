import { closeSync, fsyncSync, openSync } from "node:fs";
import { NodeFS } from "@electric-sql/pglite/nodefs";
import { FLUSHES_FOLDERS, whenFree } from "../disk";

type Options = Parameters<NodeFS["init"]>[1];
type OpenFile = { nfd?: number; node: unknown };
type FileLayer = {
  realPath(node: unknown): string;
  tryFSOperation<T>(work: () => T): T;
  stream_ops: { fsync?(file: OpenFile): number };
};

/**
 * The files of the embedded database. PGlite's own layer leaves everything in the machine's memory, so that a power
 * cut takes stored rows along; this one lets the database put them on the disk before it confirms them.
 */
export class DatabaseFiles extends NodeFS {
  /** What the database said last, before it gave up. */
  lastWords = "";

  constructor(
    folder: string,
    /** Called in the middle of its work. What it was doing never ends, so its thread has to. */
    private readonly onPanic: () => void,
  ) {
    super(folder);
  }

  override async init(database: Parameters<NodeFS["init"]>[0], given: Options) {
    const { emscriptenOpts } = await super.init(database, given);
    return {
      emscriptenOpts: {
        ...emscriptenOpts,
        preRun: [
          ...(emscriptenOpts.preRun ?? []),
          ({ FS }: { FS: { filesystems: object } }) => {
            const layer = (FS.filesystems as { NODEFS: FileLayer }).NODEFS;
            addFlushing(layer);
            // A new piece of the log that can't be renamed would end the database.
            const { tryFSOperation } = layer;
            layer.tryFSOperation = (work) => tryFSOperation(() => whenFree(work));
          },
        ],
        printErr: (line: string) => {
          if (/ (FATAL|PANIC): /.test(line)) this.lastWords = line.replace(/^.* (FATAL|PANIC): +/, "");
        },
        onAbort: this.onPanic,
      },
    };
  }
}

function addFlushing(layer: FileLayer) {
  layer.stream_ops.fsync = ({ nfd, node }) =>
    layer.tryFSOperation(() => {
      if (nfd === undefined && !FLUSHES_FOLDERS) return 0;
      // Folders are opened without a number of the machine's own.
      const file = nfd ?? openSync(layer.realPath(node), "r");
      try {
        fsyncSync(file);
      } finally {
        if (nfd === undefined) closeSync(file);
      }
      return 0;
    });
}
