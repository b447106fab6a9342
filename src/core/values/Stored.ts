/** A record as the service sends it: any field may be missing. */
export type Stored<Fields> = { [Field in keyof Fields]?: Fields[Field] | null };
