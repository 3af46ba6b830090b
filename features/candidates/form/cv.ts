import { useRef, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import type { AttachedFile } from "#features/files/public.ts";
import type { CandidateEntry } from "../store.ts";
import { emptyValues, toCopy, type FormValues } from "./values.ts";

/** Returns form values from a CV, including the file itself. */
function fromCv(file: AttachedFile, candidate: CandidateEntry | null): Partial<FormValues> {
  if (!candidate) return { files: [file] };
  // the status is the default one, not from the CV
  const { status: _, ...values } = toCopy(candidate);
  const filled = Object.entries(values).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return { ...(Object.fromEntries(filled) as Partial<FormValues>), files: [file] };
}

const rowsWithout = (rows: unknown[], others: unknown[]) => rows.filter((row) => !others.some((other) => isSame(other, row)));

/**
 * Checks whether a CV belongs to a different person. Versions in two languages spell the name differently but share an email or a phone
 * number.
 */
function isOtherPerson(cv: Partial<FormValues>, previous: Partial<FormValues>): boolean {
  const names = ["firstName", "lastName"] as const;
  const hasSameContact = (["email", "phone"] as const).some((field) => cv[field] && cv[field] === previous[field]);
  const hasOtherName = names.some((name) => cv[name] && previous[name] && cv[name] !== previous[name]);
  return hasOtherName && !hasSameContact;
}

/** Returns the values that remove the previous CV from the form if it belonged to another person. Edited values stay. */
function removePrevious(current: FormValues, cv: Partial<FormValues>, previous: Partial<FormValues>): Partial<FormValues> {
  if (!isOtherPerson(cv, previous)) return {};
  const removed = Object.entries(previous).flatMap(([key, previousValue]): [string, unknown][] => {
    const name = key as keyof FormValues;
    const currentValue: unknown = current[name];
    if (Array.isArray(previousValue)) return [[name, rowsWithout((currentValue ?? []) as unknown[], previousValue)]];
    return currentValue === previousValue ? [[name, emptyValues[name]]] : [];
  });
  return Object.fromEntries(removed) as Partial<FormValues>;
}

/**
 * Merges a CV into the form: lists are extended, and fields are filled if they are empty or unchanged since the previous CV. Edited values
 * are kept.
 * @internal
 */
export function mergeCv(current: FormValues, cv: Partial<FormValues>, previous: Partial<FormValues> = {}): Partial<FormValues> {
  const removed = removePrevious(current, cv, previous);
  const filled = Object.entries(cv).flatMap(([key, cvValue]): [string, unknown][] => {
    const name = key as keyof FormValues;
    const currentValue: unknown = { ...current, ...removed }[name];
    if (Array.isArray(cvValue)) {
      const rows = (currentValue ?? []) as unknown[];
      return [[name, [...rows, ...rowsWithout(cvValue, rows)]]];
    }
    return !currentValue || currentValue === previous[name] ? [[name, cvValue]] : [];
  });
  return { ...removed, ...(Object.fromEntries(filled) as Partial<FormValues>) };
}

/** Returns a function that fills the form from a CV, and the names of the fields that the last CV contained. */
export function useCvValues({ getValues, setValue }: UseFormReturn<FormValues, unknown, any>) {
  /** Values that were read from CVs so far, without the user's edits. */
  const cvValues = useRef<Partial<FormValues>>({});
  const [filled, setFilled] = useState<string[]>([]);
  function apply(file: AttachedFile, candidate: CandidateEntry | null) {
    const cv = fromCv(file, candidate);
    const previous = cvValues.current;
    for (const [name, value] of Object.entries(mergeCv(getValues(), cv, previous)))
      setValue(name as keyof FormValues, value as never, { shouldDirty: true, shouldValidate: true });
    const unedited = { ...emptyValues, ...previous };
    cvValues.current = { ...previous, ...mergeCv(unedited, cv, previous) };
    // the file itself only counts as filled if nothing could be read from it
    setFilled(candidate ? Object.keys(cv).filter((name) => name !== "files") : ["files"]);
  }
  return { filled, apply };
}
