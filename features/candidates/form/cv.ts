import { useRef, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { CandidateEntry } from "../store.ts";
import { toCopy, type FormValues } from "./values.ts";

/** What a CV tells of somebody, and the CV itself. */
export function fromCv(candidate: CandidateEntry, file: AttachedFile): Partial<FormValues> {
  const { status: _, ...told } = toCopy(candidate);
  const known = Object.entries(told).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return { ...(Object.fromEntries(known) as Partial<FormValues>), files: [file] };
}

/**
 * What changes in a form when a CV is read: lists grow, and a field is filled that is empty or holds what the CV before
 * had told. Whatever somebody has typed stays.
 */
export function withCv(held: FormValues, cv: Partial<FormValues>, before: Partial<FormValues> = {}): Partial<FormValues> {
  const filled = Object.entries(cv).flatMap(([key, told]): [string, unknown][] => {
    const name = key as keyof FormValues;
    const now: unknown = held[name];
    if (Array.isArray(told)) {
      const rows = (now ?? []) as unknown[];
      return [[name, [...rows, ...told.filter((row) => !rows.some((known) => isSame(known, row)))]]];
    }
    return !now || now === before[name] ? [[name, told]] : [];
  });
  return Object.fromEntries(filled) as Partial<FormValues>;
}

/** Takes what CVs tell into a form, and names the members that the last one had something for. */
export function useCvValues({ getValues, setValue }: UseFormReturn<FormValues, unknown, any>) {
  const last = useRef<Partial<FormValues>>(undefined);
  const [filled, setFilled] = useState<string[]>([]);
  function take(candidate: CandidateEntry, file: AttachedFile) {
    const cv = fromCv(candidate, file);
    for (const [name, value] of Object.entries(withCv(getValues(), cv, last.current)))
      setValue(name as keyof FormValues, value as never, { shouldDirty: true, shouldValidate: true });
    last.current = cv;
    setFilled(Object.keys(cv).filter((name) => name !== "files"));
  }
  return { filled, take };
}
