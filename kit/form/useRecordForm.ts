import { valibotResolver } from "@hookform/resolvers/valibot";
import { useEffect, useEffectEvent, useRef, useState, type SyntheticEvent } from "react";
import { useForm, type DefaultValues, type FieldErrors, type FieldValues, type Path } from "react-hook-form";
import type { GenericSchema } from "valibot";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { keepAtFarewell } from "#core/session/farewell.ts";
import type { Drafts } from "../drafts/useDrafts.ts";
import { differsFrom, pickChanges, takeInitialValues, watchForm } from "./changeMarks.ts";
import { useConfirmNavigation } from "./useConfirmNavigation.tsx";

type RecordFormOptions<T, V extends FieldValues, O> = {
  mode: FormMode;
  /** The record to edit or to copy, once all that the form shows of it has come. */
  item?: T | null;
  status?: RequestStatus;
  /** What the form holds before anything is in it. */
  empty: V;
  /** The record as the form holds it, in plain data: days as texts, lists whole. */
  toValues: (item: T) => Partial<V>;
  /** What a new record begins with. It is sent, but leaving a form that holds nothing else asks nothing. */
  presets?: Partial<V>;
  schema?: GenericSchema<any, O>;
  draft?: Drafts;
  /** What a draft is called in the list of drafts. */
  nameOf?: (values: V) => string;
  /** Sends the values, all of them or only those that changed, as the schema gives them; gives nothing when that failed. */
  onSubmit: (values: O, changes: Partial<O>) => Promise<unknown>;
};

const defined = <V extends FieldValues>(values: Partial<V> = {}) =>
  Object.entries(values).filter(([, value]) => value !== undefined) as [Path<V>, never][];

const named = ({ name }: FieldValues) => String(name ?? "");

/** Names and messages only: values may be anybody's secrets. */
const tellFaults = (errors: FieldErrors) =>
  console.info("Not sent:", Object.fromEntries(Object.entries(errors).map(([name, error]) => [name, error?.message ?? error?.type])));

/**
 * A form over one record. It begins with the record when that arrives and follows it until it is saved: later replies
 * change what the user has not touched. A draft lies over the record as changes, a copy is nothing but changes.
 * Whatever is unsaved is not left without a question, also after a save that failed.
 */
export function useRecordForm<T, V extends FieldValues, O = V>(options: RecordFormOptions<T, V, O>) {
  const { mode, item, status, empty, toValues, presets, schema, draft, nameOf = named, onSubmit } = options;
  const methods = useForm<V, unknown, any>({
    mode: "onChange",
    defaultValues: empty as DefaultValues<V>,
    resolver: schema && valibotResolver(schema as never),
    // the form goes to the first wrong field on the page, which need not be the first that was drawn
    shouldFocusError: false,
  });
  const isUnsaved = useRef(false);
  const isSent = useRef(false);
  const [failures, setFailures] = useState(0);
  const [isSending, setSending] = useState(false);
  /** Whose values lie over the record as changes: those of the draft, or those that a new record begins with. */
  const overlaid = useRef<"draft" | "start">(undefined);
  const kept = draft?.form?.data as Partial<V> | undefined;

  function overlay(by: "draft" | "start", values?: Partial<V>) {
    overlaid.current = by;
    for (const [name, value] of defined<V>(values)) methods.setValue(name, value, { shouldDirty: true });
  }
  const holdsUnsaved = () =>
    Object.keys(pickChanges(methods)).some((name) => mode !== "create" || differsFrom(methods, name, presets?.[name]));
  const saveDraft = () => draft?.save(nameOf(methods.getValues()), pickChanges(methods));
  useEffect(() => keepAtFarewell(() => isUnsaved.current && saveDraft()));
  const guard = useConfirmNavigation({ isDraft: !!draft, actions: { draft: saveDraft } });

  useEffect(() => {
    function look() {
      const holds = holdsUnsaved();
      // told only what is new: a form that is let go to be left is not held again on the way
      if (holds !== isUnsaved.current) guard.updateBlockState((isUnsaved.current = holds));
    }
    look();
    return watchForm(methods, look);
  }, [methods]);

  const fill = useEffectEvent(() => {
    if (isSent.current) return;
    const record = mode === "edit" && item ? { ...empty, ...Object.fromEntries(defined(toValues(item))) } : undefined;
    // a draft waits for the record: over an empty form, a member that it empties would be no change
    if (mode === "edit" && !record && status !== "error") return;
    if (record) takeInitialValues(methods, record);
    const start = mode === "create" ? presets : mode === "copy" && item ? toValues(item) : undefined;

    if (kept) {
      if (overlaid.current !== "draft") overlay("draft", kept);
    } else if (overlaid.current === "draft") {
      // the user removed the draft, and its values go with it
      methods.reset(record ?? empty);
      overlay("start", start);
    } else if (!overlaid.current && start) {
      const isKept = mode === "copy" && !!draft;
      overlay(isKept ? "draft" : "start", start);
      if (isKept) saveDraft();
    }
  });
  useEffect(() => fill(), [item, status === "error", !!kept, failures]);

  async function send(values: O) {
    // pressed again while the next page loads, it would make a second record, or the new rows of a known one twice
    if (isSent.current) return;
    isSent.current = true;
    setSending(true);
    guard.updateBlockState(false);
    const names = Object.keys(pickChanges(methods)) as (keyof O)[];
    const changes = Object.fromEntries(names.map((name) => [name, values[name]])) as Partial<O>;
    let isSaved = false;
    try {
      isSaved = !!(await onSubmit(values, changes));
    } finally {
      setSending(false);
      if (isSaved) draft?.remove(draft.formId);
      else {
        isSent.current = false;
        guard.updateBlockState(holdsUnsaved());
        // the record may have changed meanwhile
        setFailures((count) => count + 1);
      }
    }
  }
  const submit = (event?: SyntheticEvent) => methods.handleSubmit(send, tellFaults)(event);

  // saving may take more than the one request that the record's status tells of
  const saving: RequestStatus = isSending ? "loading" : (status ?? "unset");
  return { methods, submit, guard, saveDraft, saving };
}
