import { RPCCFG, RPCType, type RPCClassInfo, type RPCFieldInfo } from "./rpc_cfg";
import { decodeUtf8 } from "./utf8";

/** The value of a remote call: a number, a text, a list, a record of named fields, or absent. */
export type RPCValue = number | string | boolean | null | undefined | readonly RPCValue[] | { readonly [field: string]: RPCValue };

const TWO_32 = 2 ** 32;
const TWO_63 = 2 ** 63;

/**
 * The value codec: turns calls into frames and back by the schema. All connections share one.
 * Records are read and written field by field along the parsed schema; nothing is compiled at run time, which
 * mini-game platforms forbid.
 */
export class RPC {
  /** Size of the longest frame that can be sent, its length field included. */
  static readonly MAX_PACK_SIZE = 102400;
  /** Size of a frame's length field. */
  static readonly RPC_HEADER_SIZE = 4;

  cfg = new RPCCFG();

  private readonly _out = new Uint8Array(RPC.MAX_PACK_SIZE);
  private readonly _outView = new DataView(this._out.buffer);
  private _outPos = 0;
  private _in: Uint8Array = new Uint8Array(0);
  private _inView: DataView = new DataView(this._in.buffer);
  private _inPos = 0;

  initCFG(text: string): void {
    const cfg = new RPCCFG();
    cfg.init(text);
    this.cfg = cfg;
  }

  getClassInfo(index: number): RPCClassInfo | undefined {
    return this.cfg.classCfg[index];
  }

  /** The bytes of one whole frame; fails when the values don't fit the function's declaration. */
  pack(id: number, ...values: readonly unknown[]): Uint8Array<ArrayBuffer> {
    const func = this.cfg.funcCfg.get(id);
    if (!func) throw new Error(`pack error. no function has the id ${id}`);
    // The first declared argument doesn't travel.
    const expected = func.arg_count - 1;
    if (values.length !== expected) {
      throw new Error(
        `pack error. args length mismatch, except ${expected}, given ${values.length}, function name is: ${func.function_name}`,
      );
    }
    this._outPos = RPC.RPC_HEADER_SIZE;
    try {
      this.packInt(id);
      for (let i = 0; i < expected; i++) this.packValue(func.args[i + 1]!, values[i]);
    } catch (error) {
      if (!(error instanceof RangeError)) throw error;
      throw new Error(`pack error. ${func.function_name} needs more than ${RPC.MAX_PACK_SIZE} bytes`, { cause: error });
    }
    this._outView.setInt32(0, this._outPos - RPC.RPC_HEADER_SIZE, true);
    return this._out.slice(0, this._outPos);
  }

  /**
   * Decodes a frame's body, which runs from `offset` (behind the length field) to `end`: [id, argument, ...].
   * Nothing when the schema lacks the id; fails when the arguments can't be read.
   */
  unpack(bytes: Uint8Array, offset: number, end = bytes.length): [id: number, ...values: any[]] | undefined {
    this._in = bytes.subarray(offset, end);
    this._inView = new DataView(bytes.buffer, bytes.byteOffset + offset, this._in.length);
    this._inPos = 0;
    const id = this.unpackInt();
    const func = this.cfg.funcCfg.get(id);
    if (!func) {
      console.error(`unpack fail. invalid pid: ${id}`);
      return undefined;
    }
    const result: [number, ...unknown[]] = [id];
    for (let i = 1; i < func.arg_count; i++) result.push(this.unpackValue(func.args[i]!));
    return result;
  }

  // Writing. A number that runs past the buffer fails by itself, with a RangeError.

  packInt(value: unknown): void {
    this._outView.setInt32(this._outPos, whole(value), true);
    this._outPos += 4;
  }

  packInt8(value: unknown): void {
    this._outView.setInt8(this._outPos, whole(value));
    this._outPos += 1;
  }

  packInt16(value: unknown): void {
    this._outView.setInt16(this._outPos, whole(value), true);
    this._outPos += 2;
  }

  packInt64(value: unknown): void {
    const number = typeof value === "number" ? Math.trunc(value) || 0 : value === true ? 1 : 0;
    let low = number >>> 0;
    let high = Math.floor(number / TWO_32);
    if (number >= TWO_63) [low, high] = [0xffffffff, 0x7fffffff];
    else if (number < -TWO_63) [low, high] = [0, -0x80000000];
    this._outView.setInt32(this._outPos, low, true);
    this._outView.setInt32(this._outPos + 4, high, true);
    this._outPos += 8;
  }

  packFloat(value: unknown): void {
    this._outView.setFloat32(this._outPos, real(value), true);
    this._outPos += 4;
  }

  packDouble(value: unknown): void {
    this._outView.setFloat64(this._outPos, real(value), true);
    this._outPos += 8;
  }

  /** Writes a text as UTF-8, cut before its first unpaired surrogate. */
  packString(value: unknown): void {
    if (value === undefined || value === null) throw new Error(`packString param invalid, except:string, given:${typeof value}`);
    const text = typeof value === "string" ? value : String(value);
    const out = this._out;
    const start = this._outPos + 4;
    const length = text.length;
    let pos = start;
    for (let i = 0; i < length; i++) {
      const unit = text.charCodeAt(i);
      if (unit < 0x80) {
        out[pos++] = unit;
      } else if (unit < 0x800) {
        out[pos++] = 0xc0 | (unit >> 6);
        out[pos++] = 0x80 | (unit & 63);
      } else if (unit < 0xd800 || unit > 0xdfff) {
        out[pos++] = 0xe0 | (unit >> 12);
        out[pos++] = 0x80 | ((unit >> 6) & 63);
        out[pos++] = 0x80 | (unit & 63);
      } else {
        if (!isPair(text, i)) break;
        const point = text.codePointAt(i++)!;
        out[pos++] = 0xf0 | (point >> 18);
        out[pos++] = 0x80 | ((point >> 12) & 63);
        out[pos++] = 0x80 | ((point >> 6) & 63);
        out[pos++] = 0x80 | (point & 63);
      }
    }
    // Bytes written past the end of the buffer are lost without an error.
    if (pos > out.length) throw new RangeError("text too long");
    this._outView.setInt32(start - 4, pos - start, true);
    this._outPos = pos;
  }

  packArray(field: RPCFieldInfo, value: unknown): void {
    if (!Array.isArray(value)) throw new Error(`pack list error. "${field.name}" needs a list, given:${typeof value}`);
    this.packInt(value.length);
    for (let i = 0; i < value.length; i++) this.packField(field, value[i]);
  }

  packClass(index: number, value: unknown): void {
    const info = this.classOf(index);
    if (typeof value !== "object" || value === null)
      throw new Error(`pack record error. ${info.class_name} needs a record, given:${typeof value}`);
    const record = value as Record<string, unknown>;
    const fields = info.field;
    for (let i = 0; i < fields.length; i++) {
      const field = fields[i]!;
      this.packValue(field, field.inherited && !Object.hasOwn(record, field.name) ? undefined : record[field.name]);
    }
  }

  /** Writes a single value by the field's type. */
  packField(field: RPCFieldInfo, value: unknown): void {
    switch (field.type) {
      case RPCType.RPC_INT:
        return this.packInt(value);
      case RPCType.RPC_STRING:
        return this.packString(value);
      case RPCType.RPC_CLASS:
        return this.packClass(field.class_index, value);
      case RPCType.RPC_INT8:
        return this.packInt8(value);
      case RPCType.RPC_INT16:
        return this.packInt16(value);
      case RPCType.RPC_FLOAT:
        return this.packFloat(value);
      case RPCType.RPC_DOUBLE:
        return this.packDouble(value);
      case RPCType.RPC_INT64:
        return this.packInt64(value);
      default:
        throw new Error(`pack field error. not support type:${field.type}`);
    }
  }

  private packValue(field: RPCFieldInfo, value: unknown): void {
    if (field.array === -1) this.packArray(field, value);
    else this.packField(field, value);
  }

  // Reading. The view ends with the frame, so that a number past the end fails by itself.

  unpackInt(): number {
    const value = this._inView.getInt32(this._inPos, true);
    this._inPos += 4;
    return value;
  }

  unpackInt8(): number {
    return this._inView.getInt8(this._inPos++);
  }

  unpackUint8(): number {
    return this._inView.getUint8(this._inPos++);
  }

  unpackInt16(): number {
    const value = this._inView.getInt16(this._inPos, true);
    this._inPos += 2;
    return value;
  }

  unpackInt64(): number {
    const low = this._inView.getUint32(this._inPos, true);
    const high = this._inView.getInt32(this._inPos + 4, true);
    this._inPos += 8;
    return high * TWO_32 + low;
  }

  unpackFloat(): number {
    const value = this._inView.getFloat32(this._inPos, true);
    this._inPos += 4;
    return value;
  }

  unpackDouble(): number {
    const value = this._inView.getFloat64(this._inPos, true);
    this._inPos += 8;
    return value;
  }

  unpackString(): string {
    const size = this.unpackInt();
    if (size <= 0) return "";
    const start = this._inPos;
    const end = start + size;
    if (end > this._in.length) throw new RangeError("a text runs past the end of its frame");
    this._inPos = end;
    return decodeUtf8(this._in, start, end);
  }

  unpackArray(field: RPCFieldInfo): unknown[] {
    const size = this.unpackInt();
    const list: unknown[] = [];
    // Each element takes a byte at least; a count beyond that is a lie that would only cost memory.
    if (size > this._in.length - this._inPos) throw new RangeError(`"${field.name}" claims ${size} elements, more than its frame holds`);
    for (let i = 0; i < size; i++) list.push(this.unpackField(field));
    return list;
  }

  unpackClass(index: number): Record<string, unknown> {
    const fields = this.classOf(index).field;
    const record: Record<string, unknown> = {};
    for (let i = 0; i < fields.length; i++) {
      const field = fields[i]!;
      const value = field.array === -1 ? this.unpackArray(field) : this.unpackField(field);
      if (field.inherited) Object.defineProperty(record, field.name, { value, writable: true, enumerable: true, configurable: true });
      else record[field.name] = value;
    }
    return record;
  }

  /** Reads a single value by the field's type. */
  unpackField(field: RPCFieldInfo): unknown {
    switch (field.type) {
      case RPCType.RPC_INT:
        return this.unpackInt();
      case RPCType.RPC_STRING:
        return this.unpackString();
      case RPCType.RPC_CLASS:
        return this.unpackClass(field.class_index);
      case RPCType.RPC_INT8:
        return this.unpackInt8();
      case RPCType.RPC_INT16:
        return this.unpackInt16();
      case RPCType.RPC_FLOAT:
        return this.unpackFloat();
      case RPCType.RPC_DOUBLE:
        return this.unpackDouble();
      case RPCType.RPC_INT64:
        return this.unpackInt64();
      default:
        throw new Error(`unpack field error. not support type:${field.type}`);
    }
  }

  private unpackValue(field: RPCFieldInfo): unknown {
    return field.array === -1 ? this.unpackArray(field) : this.unpackField(field);
  }

  private classOf(index: number): RPCClassInfo {
    const info = this.cfg.classCfg[index];
    if (!info) throw new Error(`the schema has no class ${index}`);
    return info;
  }

  /** Position of the first unpaired surrogate of a text, or -1. */
  findInvalidUnicode(text: string): number {
    for (let i = 0; i < text.length; i++) {
      const unit = text.charCodeAt(i);
      if (unit < 0xd800 || unit > 0xdfff) continue;
      if (!isPair(text, i)) return i;
      i++;
    }
    return -1;
  }
}

/** Truncates toward zero; the view's setters then reduce to their width. */
const whole = (value: unknown): number => (typeof value === "number" ? value | 0 : value === true ? 1 : 0);

const real = (value: unknown): number => (typeof value === "number" ? value : value === undefined || value === null ? NaN : Number(value));

/** Whether a high surrogate stands at `i` with a low one behind it. */
function isPair(text: string, i: number): boolean {
  return (text.charCodeAt(i) & 0xfc00) === 0xd800 && (text.charCodeAt(i + 1) & 0xfc00) === 0xdc00;
}
