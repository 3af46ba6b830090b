import type { Permission } from "./index.ts";

// Records of people are readable and writable per section. Service, forms, boxes and menus use the same tables.

type Access = {
  /**
   * Any of these permissions opens the section, as does a permission to write it. Without any, everybody who can see the person can read
   * it.
   */
  read?: readonly Permission[];
  /** Any of these permissions is sufficient to change the section. If missing, nobody can. */
  write?: readonly Permission[] | "anybody";
};

export type Part = Access & {
  properties: readonly string[];
  /** Overrides for one's own record. */
  own?: Access;
  /** These permissions alone do not open the form, because the section has its own commands. */
  apart?: boolean;
};

/** Checks whether the user has one of the permissions. */
export type HasAnyPermission = (keys: readonly Permission[]) => boolean;

const access = (part: Part, isOwn: boolean): Access => (isOwn && part.own) || part;

export function canRead(part: Part, isOwn: boolean, holds: HasAnyPermission): boolean {
  const { read } = access(part, isOwn);
  return !read || holds(read) || canWrite(part, isOwn, holds);
}

export function canWrite(part: Part, isOwn: boolean, holds: HasAnyPermission): boolean {
  const { write } = access(part, isOwn);
  return write === "anybody" || (!!write && holds(write));
}

/** Returns the permissions that allow changing some part of the record. */
export const writeKeys = (parts: readonly Part[], isOwn = false): Permission[] => [
  ...new Set(parts.flatMap((part) => access(part, isOwn).write ?? []).filter((key) => key !== "anybody")),
];

/** Returns the permissions that allow reading a property in all records; undefined if none is needed. */
export function keysToRead(parts: readonly Part[], property: string): readonly Permission[] | undefined {
  const { read, write } = parts.find(({ properties }) => properties.includes(property))!;
  return read && [...read, ...(write === "anybody" ? [] : (write ?? []))];
}

/** Returns the permissions that open the form. */
export const formKeys = (parts: readonly Part[], isOwn = false): Permission[] =>
  writeKeys(
    parts.filter((part) => !part.apart),
    isOwn,
  );
