/** Names what is under way, so that a loading flag falls with the last of several requests and not with the first. */
export class Pending {
  private readonly keys = new Set<string>();

  start(key: string): true {
    this.keys.add(key);
    return true;
  }

  /** Tells whether anything else is still under way. */
  end(key: string): boolean {
    this.keys.delete(key);
    return this.keys.size > 0;
  }

  clear(): void {
    this.keys.clear();
  }
}
