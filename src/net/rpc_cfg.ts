/** The codec's type codes. Any other code in a schema fails the value that carries it. */
export enum RPCType {
  RPC_INT = 0,
  RPC_STRING = 1,
  RPC_CLASS = 2,
  RPC_INT8 = 6,
  RPC_INT16 = 7,
  RPC_FLOAT = 8,
  RPC_DOUBLE = 9,
  RPC_INT64 = 10,
}

/** One field of a record or one argument of a function. */
export interface RPCFieldInfo {
  readonly type: number;
  /** Position of the record's class, -1 for none. */
  readonly class_index: number;
  /** -1 marks a list. */
  readonly array: number;
  readonly name: string;
  /** Every object has a member of this name already ("constructor"), so that records need care with it. */
  readonly inherited: boolean;
}

export interface RPCClassInfo {
  readonly field_count: number;
  readonly c_imp: number;
  readonly class_name: string;
  readonly field: readonly RPCFieldInfo[];
}

export interface RPCFuncInfo {
  readonly c_imp: number;
  readonly arg_count: number;
  readonly module: string;
  readonly function_name: string;
  readonly args: readonly RPCFieldInfo[];
}

const CLASS = /field_count:(\d+),c_imp:(\d),class_name=(\w+)/;
const FIELD = /field_type:(\d+),class_index:(-?\d+),array:(-?\d),field_name:(\w+)/;
const FUNCTION = /function_id:(\d+),c_imp:(-?\d),arg_count:(\d+),module:(.*),function_name:(\w+)/s;
const ARGUMENT = /arg_type:(\d+),class_index:(-?\d+),array:(-?\d),arg_name:(\w+)/;

/** The parsed schema: which records and functions exist and how their values travel. */
export class RPCCFG {
  classCfg: readonly RPCClassInfo[] = [];
  funcCfg: ReadonlyMap<number, RPCFuncInfo> = new Map();
  pname2pid: ReadonlyMap<string, number> = new Map();

  /** Parses a schema text. One that is malformed or ends early fails as a whole and changes nothing. */
  init(text: string): true {
    const lines = text.split("\n");
    let at = 0;
    const next = (): string => {
      const line = lines[at++];
      if (line === undefined) throw new Error(`Schema ends after ${lines.length} lines, before its counts are satisfied`);
      return line;
    };
    const read = (form: RegExp): string[] => {
      const found = form.exec(next());
      if (!found) throw new Error(`Schema line ${at} lacks the form ${form.source}`);
      return found;
    };
    const count = (): number => {
      const piece = next().split(":")[1];
      if (piece === undefined) throw new Error(`Schema line ${at} lacks a count`);
      return Number.parseInt(piece, 10) || 0;
    };
    const fields = (form: RegExp, n: number): RPCFieldInfo[] => {
      const made: RPCFieldInfo[] = [];
      while (made.length < n) {
        const [, type, index, array, name] = read(form) as [string, string, string, string, string];
        made.push({ type: +type, class_index: +index, array: +array, name, inherited: name in Object.prototype });
      }
      return made;
    };

    const classCfg: RPCClassInfo[] = [];
    for (let n = count(); n > 0; n--) {
      const [, size, imp, name] = read(CLASS) as [string, string, string, string];
      classCfg.push({ field_count: +size, c_imp: +imp, class_name: name, field: fields(FIELD, +size) });
    }
    const funcCfg = new Map<number, RPCFuncInfo>();
    const pname2pid = new Map<string, number>();
    for (let n = count(); n > 0; n--) {
      const [, id, imp, size, module, name] = read(FUNCTION) as [string, string, string, string, string, string];
      funcCfg.set(+id, { c_imp: +imp, arg_count: +size, module, function_name: name, args: fields(ARGUMENT, +size) });
      pname2pid.set(name, +id);
    }
    this.classCfg = classCfg;
    this.funcCfg = funcCfg;
    this.pname2pid = pname2pid;
    return true;
  }

  getPnameFromPid(id: number): string | undefined {
    return this.funcCfg.get(id)?.function_name;
  }

  getPidFromPname(name: string): number | undefined {
    return this.pname2pid.get(name);
  }

  getModule(id: number): string | undefined {
    return this.funcCfg.get(id)?.module;
  }
}
