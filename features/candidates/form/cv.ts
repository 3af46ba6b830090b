import { useRef, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { CandidateEntry } from "../store.ts";
import { emptyValues, toCopy, type FormValues } from "./values.ts";

/** Returns form values from a CV, including the file itself. */
function fromCv(file: AttachedFile, candidate: CandidateEntry | null): Partial<FormValues> {
  if (!candidate) return { files: [file] };
  const { status: _, ...told } = toCopy(candidate);
  const known = Object.entries(told).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return { ...(Object.fromEntries(known) as Partial<FormValues>), files: [file] };
}

const without = (rows: unknown[], others: unknown[]) => rows.filter((row) => !others.some((other) => isSame(other, row)));

/**
 * Checks whether a CV belongs to a different person. Versions in two languages spell the name differently but share an address or a phone
 * number.
 */
function isOther(cv: Partial<FormValues>, before: Partial<FormValues>): boolean {
  const names = ["firstName", "lastName"] as const;
  const isReached = (["email", "phone"] as const).some((way) => cv[way] && cv[way] === before[way]);
  return !isReached && names.some((name) => cv[name] && before[name] && cv[name] !== before[name]);
}

/** Removes values of the previous CV if it belonged to another person, unless they were edited. */
function withdraw(held: FormValues, cv: Partial<FormValues>, before: Partial<FormValues>): Partial<FormValues> {
  if (!isOther(cv, before)) return {};
  const gone = Object.entries(before).flatMap(([key, told]): [string, unknown][] => {
    const name = key as keyof FormValues;
    const now: unknown = held[name];
    if (Array.isArray(told)) return [[name, without((now ?? []) as unknown[], told)]];
    return now === told ? [[name, emptyValues[name]]] : [];
  });
  return Object.fromEntries(gone) as Partial<FormValues>;
}

/**
 * Merges a CV into the form: lists are extended, and fields are filled if they are empty or unchanged since the previous CV. Edited values
 * are kept.
 */
export function withCv(held: FormValues, cv: Partial<FormValues>, before: Partial<FormValues> = {}): Partial<FormValues> {
  const withdrawn = withdraw(held, cv, before);
  const filled = Object.entries(cv).flatMap(([key, told]): [string, unknown][] => {
    const name = key as keyof FormValues;
    const now: unknown = { ...held, ...withdrawn }[name];
    if (Array.isArray(told)) {
      const rows = (now ?? []) as unknown[];
      return [[name, [...rows, ...without(told, rows)]]];
    }
    return !now || now === before[name] ? [[name, told]] : [];
  });
  return { ...withdrawn, ...(Object.fromEntries(filled) as Partial<FormValues>) };
}

/** Returns a function that fills the form from a CV. Returns the names of the fields that it filled. */
export function useCvValues({ getValues, setValue }: UseFormReturn<FormValues, unknown, any>) {
  /** All values that came from CVs. */
  const told = useRef<Partial<FormValues>>({});
  const [filled, setFilled] = useState<string[]>([]);
  function take(file: AttachedFile, candidate: CandidateEntry | null) {
    const cv = fromCv(file, candidate);
    for (const [name, value] of Object.entries(withCv(getValues(), cv, told.current)))
      setValue(name as keyof FormValues, value as never, { shouldDirty: true, shouldValidate: true });
    told.current = { ...told.current, ...withCv({ ...emptyValues, ...told.current }, cv, told.current) };
    setFilled(Object.keys(cv).filter((name) => name !== "files" || !candidate));
  }
  return { filled, take };
}
