/** Keeps the most recently used answers; two askers at once share one computation. */
export class LRU<Value> {
  readonly #entries = new Map<string, Promise<Value>>();

  constructor(readonly size: number) {}

  getOr(key: string, compute: () => Promise<Value>): Promise<Value> {
    const known = this.#entries.get(key);
    const value = known ?? compute();
    this.#entries.delete(key);
    this.#entries.set(key, value);
    if (!known) {
      value.catch(() => this.#entries.delete(key));
      if (this.#entries.size > this.size) this.#entries.delete(this.#entries.keys().next().value!);
    }
    return value;
  }
}
