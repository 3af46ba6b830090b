import type { Permission } from "./index.ts";

// Records of people are readable and writable per section. Service, forms, boxes and menus use the same tables.

type Access = {
  /**
   * Any of these permissions opens the section, as does a permission to write it. If missing, everybody who can see the person can read
   * it.
   */
  read?: readonly Permission[];
  /** Any of these permissions is sufficient to change the section. If missing, nobody can. */
  write?: readonly Permission[] | "anybody";
};

export type RecordSection = Access & {
  properties: readonly string[];
  /** Replaces `read` and `write` for one's own record. */
  own?: Access;
  /** These permissions alone do not open the form, because the section has its own commands. */
  isOutsideForm?: boolean;
};

/** Checks whether the user has one of the permissions. */
export type HasAnyPermission = (keys: readonly Permission[]) => boolean;

const access = (section: RecordSection, isOwn: boolean): Access => (isOwn && section.own) || section;

export function canRead(section: RecordSection, isOwn: boolean, hasAny: HasAnyPermission): boolean {
  const { read } = access(section, isOwn);
  return !read || hasAny(read) || canWrite(section, isOwn, hasAny);
}

export function canWrite(section: RecordSection, isOwn: boolean, hasAny: HasAnyPermission): boolean {
  const { write } = access(section, isOwn);
  return write === "anybody" || (!!write && hasAny(write));
}

/** Returns the permissions that allow changing some part of the record. */
export const writeKeys = (sections: readonly RecordSection[], isOwn = false): Permission[] => [
  ...new Set(sections.flatMap((section) => access(section, isOwn).write ?? []).filter((key) => key !== "anybody")),
];

/** Returns the permissions that allow reading a property in all records; undefined if none is needed. */
export function keysToRead(sections: readonly RecordSection[], property: string): readonly Permission[] | undefined {
  const { read, write } = sections.find(({ properties }) => properties.includes(property))!;
  return read && [...read, ...(write === "anybody" ? [] : (write ?? []))];
}

/** Returns the permissions that open the form. */
export const formKeys = (sections: readonly RecordSection[], isOwn = false): Permission[] =>
  writeKeys(
    sections.filter((section) => !section.isOutsideForm),
    isOwn,
  );
