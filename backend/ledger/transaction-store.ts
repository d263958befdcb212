import type { LinkedType } from '../../src/data/transactions/transactions.wire';
import type { LedgerEntry, Link, TransactionRecord } from './records';

/** The transactions of a user, as they are now and as they were imported. */
export class TransactionStore {
  private readonly records = new Map<string, TransactionRecord>();
  /** By the ids of both sides. */
  private readonly links = new Map<string, Link>();
  private readonly imported = new Map<string, { record: TransactionRecord; link?: Link }>();
  private lastId = 0;

  nextId(): string {
    this.lastId++;
    return String(1000 + this.lastId);
  }

  add(record: TransactionRecord): void {
    this.records.set(record.id, record);
    this.imported.set(record.id, { record: structuredClone(record) });
  }

  addLinked(link: Link, out: TransactionRecord, incoming: TransactionRecord): void {
    this.add(out);
    this.add(incoming);
    this.setLink(link);
    for (const side of [out, incoming]) {
      this.imported.set(side.id, { record: structuredClone(side), link });
    }
  }

  /** Whether anything came from or went to the integration. */
  hasEntriesOf(widgetId: number): boolean {
    return [...this.records.values()].some(record => record.widgetId === widgetId);
  }

  /** Whether a transaction of that moment lacks the value of the asset. */
  hasUnpriced(assetId: string, time: number): boolean {
    return [...this.records.values()].some(
      ({ time: ownTime, unpricedFlow, ...legs }) =>
        ownTime === time && unpricedFlow !== undefined && legs[unpricedFlow]?.assetId === assetId,
    );
  }

  /** All rows of the transactions list, the oldest first. */
  entries(): LedgerEntry[] {
    const entries: LedgerEntry[] = [];
    for (const record of this.records.values()) {
      const link = this.links.get(record.id);
      // A pair stands where its outgoing side does.
      if (link?.inId !== record.id) {
        entries.push(this.entryOf(record, link));
      }
    }
    return entries.sort((a, b) => a.time - b.time);
  }

  /** By the id of a record or of a pair; the id of one side finds the pair. */
  find(id: string): LedgerEntry | undefined {
    const record = this.records.get(id.split(':')[0] ?? id);
    return record && this.entryOf(record, this.links.get(record.id));
  }

  record(id: string): TransactionRecord | undefined {
    return this.records.get(id);
  }

  /** The records behind ids of singles and pairs; unknown ids are left out. */
  recordsOf(ids: string[]): TransactionRecord[] {
    return ids.flatMap(id => id.split(':')).flatMap(id => this.records.get(id) ?? []);
  }

  remove(id: string): void {
    this.unlink(id);
    this.records.delete(id);
    this.imported.delete(id);
  }

  link(type: LinkedType, outId: string, inId: string): void {
    this.unlink(outId);
    this.unlink(inId);
    this.setLink({ type, outId, inId, isAutoLinked: false });
  }

  unlink(id: string): void {
    const link = this.links.get(id);
    if (link) {
      this.links.delete(link.outId);
      this.links.delete(link.inId);
    }
  }

  /** Brings back the record as it was imported, with the partner that it had then. */
  reset(id: string): void {
    const { completes } = this.records.get(id) ?? {};
    if (completes && this.records.has(completes)) {
      this.reset(completes);
      return;
    }
    const original = this.imported.get(id);
    if (!original) {
      return;
    }
    this.records.set(id, structuredClone(original.record));
    for (const record of [...this.records.values()].filter(each => each.completes === id)) {
      this.remove(record.id);
    }
    const { link } = original;
    if (link !== this.links.get(id)) {
      this.unlink(id);
      if (link && this.records.has(link.outId) && this.records.has(link.inId)) {
        this.unlink(link.outId);
        this.unlink(link.inId);
        this.setLink(link);
      }
    }
  }

  private setLink(link: Link): void {
    this.links.set(link.outId, link);
    this.links.set(link.inId, link);
  }

  private entryOf(record: TransactionRecord, link: Link | undefined): LedgerEntry {
    const out = link && this.records.get(link.outId);
    const incoming = link && this.records.get(link.inId);
    return out && incoming
      ? {
          id: `${out.id}:${incoming.id}`,
          type: link.type,
          time: out.time,
          records: [out, incoming],
          link,
        }
      : { id: record.id, type: record.type, time: record.time, records: [record] };
  }
}
