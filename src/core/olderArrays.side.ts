/** What engines of 2021 lack of every list, for pages and for their workers. No build rewrites its words, so they are old ones. */

type Methods = Readonly<Record<string, (this: never, ...args: never[]) => unknown>>;

export function provide(owner: object, methods: Methods) {
  for (const name of Object.keys(methods)) {
    // Like the engine's own, unseen by loops over an object's names.
    if (!(name in owner)) Object.defineProperty(owner, name, { value: methods[name], writable: true });
  }
}

type Matches = (value: unknown, place: number, all: unknown[]) => unknown;

provide(Array.prototype, {
  at(this: unknown[], place: number) {
    return this[place < 0 ? this.length + place : place];
  },
  findLast(this: unknown[], matches: Matches) {
    return this[this.findLastIndex(matches)];
  },
  findLastIndex(this: unknown[], matches: Matches) {
    let place = this.length - 1;
    while (place >= 0 && !matches(this[place], place, this)) place--;
    return place;
  },
});
