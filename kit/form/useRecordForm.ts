import { formResolver } from "./formResolver.ts";
import { useEffect, useEffectEvent, useRef, useState, type SyntheticEvent } from "react";
import { useForm, type DefaultValues, type FieldErrors, type FieldValues, type Path, type UseFormReturn } from "react-hook-form";
import { parse, type GenericSchema } from "valibot";
import type { Id } from "#common/api.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { firstError } from "#core/requests/action.ts";
import { fieldErrorsOf, outdated, type RequestStatus } from "#core/requests/errors.ts";
import { useDrafts } from "../drafts/useDrafts.ts";
import { initialValues, pickChanges } from "./changeMarks.ts";
import { useBothChanges, type Contested, type Mergers, type Side } from "./useBothChanges.ts";
import { serverErrorType } from "./useFieldState.ts";
import { useUnsavedGuard } from "./useUnsavedGuard.ts";

/** Form state for `FormFrame`. */
export type RecordForm<V extends FieldValues> = {
  methods: UseFormReturn<V, unknown, any>;
  submit: (event?: SyntheticEvent) => unknown;
  mode: FormMode;
  item?: { id: Id } | null;
  /** The record is loading. */
  isAwaited: boolean;
  isSending: boolean;
  contested: Contested[];
  choose: (one: Contested, side: Side) => void;
  /** Fields restored from a draft. */
  drafted: string[];
  /** Saves a draft; missing for forms without drafts. */
  saveDraft?: () => boolean;
  guard: Pick<ReturnType<typeof useUnsavedGuard>, "updateBlockState" | "leave">;
};

export type RecordFormOptions<T, V extends FieldValues, O> = {
  mode: FormMode;
  /** Record to edit or copy, after all required relations are loaded. */
  item?: T | null;
  status?: RequestStatus;
  /** Kind of record, as used by drafts. Without it, the form has none. */
  type?: string;
  draftId?: string;
  /** Operations of the entity store, for forms of existing records, which others may change. */
  records?: { load: (id: Id) => Promise<unknown>; get: (id: Id) => T | undefined };
  /** Values of an empty form. */
  empty: V;
  /** Converts a record to form values, as plain data. */
  toValues: (item: T) => Partial<V>;
  /** Initial values of a new record. */
  presets?: Partial<V>;
  schema: GenericSchema<any, O>;
  /** Properties that are sent for an existing record besides the changed ones: all, or a list. New records send everything. */
  sends?: "all" | string[];
  /** Merge functions for properties that are neither plain values nor lists. */
  joins?: Mergers;
  /** Returns the name of a draft in the list of drafts. */
  nameOf?: (values: V) => string;
  /**
   * Sends the listed properties of the validated values. Resolves to undefined on failure, or rejects with the service's validation errors.
   * `item` is the current record, and `over` its `updatedAt`: requests that include it do not overwrite later changes.
   */
  onSubmit: (values: O, names: string[], item?: T | null, over?: string) => Promise<unknown>;
};

const defined = <V extends FieldValues>(values: Partial<V> = {}) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as Partial<V>;

/** Maximum number of attempts to merge concurrent changes before sending. */
const mostTries = 5;

const named = ({ name }: FieldValues) => String(name ?? "");

/** Logs only names and messages, since values can be confidential. */
const tellFaults = (errors: FieldErrors) =>
  console.info("Not sent:", Object.fromEntries(Object.entries(errors).map(([name, error]) => [name, error?.message ?? error?.type])));

/**
 * Form for a record. It is initialized when the record loads, and later responses update untouched fields. Drafts are applied as changes.
 * Leaving with unsaved changes requires a confirmation, also after a failed save.
 */
export function useRecordForm<T extends { id: Id; updatedAt?: string }, V extends FieldValues, O = V>(
  options: RecordFormOptions<T, V, O>,
): RecordForm<V> {
  const {
    mode,
    item,
    status,
    type,
    draftId,
    records,
    empty,
    toValues,
    presets,
    schema,
    sends = [],
    nameOf = named,
    joins,
    onSubmit,
  } = options;
  const isNew = mode !== "edit";
  const draft = useDrafts({ id: draftId, type, mode });
  const kept = draft.form;
  const both = useBothChanges<V>(joins);

  /** Returns the values that changes are based on: those of the record, or the defaults of a new one. */
  function readGround(record = item): V | undefined {
    if (isNew) return { ...empty, ...defined(mode === "copy" && record ? toValues(record) : presets), ...kept?.base };
    if (record) return { ...empty, ...defined(toValues(record)) };
    // Drafts wait for the record. In an empty form, clearing a field would not count as a change.
    return status === "error" ? empty : undefined;
  }
  const [start] = useState(readGround);
  const methods = useForm<V, unknown, any>({
    mode: "onChange",
    defaultValues: (start ?? empty) as DefaultValues<V>,
    resolver: both.withContested(formResolver(schema as never)),
    // `Refusals` focuses the first invalid field on the page, while the library focuses the one that rendered first.
    shouldFocusError: false,
  });
  const isSent = useRef(false);
  const hadDraft = useRef(false);
  const [failures, setFailures] = useState(0);
  const [isSending, setSending] = useState(false);

  // Copies have unsaved values from the start.
  const holdsUnsaved = () => mode === "copy" || Object.keys(pickChanges(methods)).length > 0;
  function saveDraft() {
    const changes = pickChanges(methods);
    return draft.save(nameOf(methods.getValues()), changes, { ...initialValues(methods), ...(!isNew && both.base.current) });
  }
  const keepDraft = type ? saveDraft : undefined;
  const guard = useUnsavedGuard(methods, { holdsUnsaved, saveDraft: keepDraft });

  const follow = useEffectEvent(() => {
    const ground = isSent.current ? undefined : readGround();
    if (!ground) return;
    if (hadDraft.current && !kept) {
      // Deleting the draft also discards its values.
      methods.reset(ground);
      both.forget();
    }
    // Changes to a deleted record cannot conflict with it.
    const isStored = !isNew && !!item;
    if (isStored) both.take(methods, ground);
    if (kept && !hadDraft.current) {
      for (const [name, value] of Object.entries(kept.data)) methods.setValue(name as Path<V>, value as never, { shouldDirty: true });
      Object.assign(both.base.current, kept.base);
      if (isStored) both.take(methods, ground);
    }
    hadDraft.current = !!kept;
  });
  const hasFailed = status === "error";
  const hasDraft = !!kept;
  useEffect(() => follow(), [item, hasFailed, hasDraft, failures]);
  useMountEffect(() => {
    if (mode === "copy" && item && type && !kept) saveDraft();
  });

  /** Merges changes by others into the form and returns the current record; undefined if the form cannot be saved over it. */
  async function takeNewest(id: Id): Promise<T | undefined> {
    const newest = (await records!.load(id)) ? records!.get(id) : undefined;
    if (!newest) return undefined;
    const ground = readGround(newest)!;
    both.take(methods, ground);
    both.joinParts(methods, ground);
    return (await methods.trigger()) ? newest : undefined;
  }

  async function save(values: O, triesLeft = mostTries): Promise<unknown> {
    if (isNew) return onSubmit(values, Object.keys(empty), item);
    // a restored draft may belong to a record that is not loaded yet
    const id = item?.id ?? draftId;
    const newest = id && records ? await takeNewest(id) : item;
    if (id && records && !newest) return undefined;
    const names = sends === "all" ? Object.keys(empty) : [...Object.keys(pickChanges(methods)), ...sends];
    const over = records && triesLeft ? newest?.updatedAt : undefined;
    try {
      return await onSubmit(parse(schema, methods.getValues()), names, newest, over);
    } catch (failure) {
      if (over && firstError(failure)?.code === outdated) return save(values, triesLeft - 1);
      throw failure;
    }
  }

  /** The service may name a link without its suffix: "responsible" for "responsibleId". */
  const fieldOf = (property: string) => (!(property in empty) && `${property}Id` in empty ? `${property}Id` : property);

  async function send(values: O) {
    // A second submit while the next page loads would create duplicates.
    if (isSent.current) return;
    isSent.current = true;
    setSending(true);
    guard.updateBlockState(false);
    let isSaved = false;
    try {
      isSaved = !!(await save(values));
    } catch (failure) {
      if (!Array.isArray(failure)) throw failure;
      const refusal = firstError(failure);
      for (const [property, messages] of Object.entries(refusal ? fieldErrorsOf(refusal) : {}))
        methods.setError(fieldOf(property) as Path<V>, { type: serverErrorType, message: messages.join(" ") });
    } finally {
      setSending(false);
      if (isSaved) draft.remove(draft.formId);
      else {
        isSent.current = false;
        // If the user has left meanwhile, the input is saved as a draft.
        if (guard.isHere()) guard.updateBlockState(holdsUnsaved());
        else if (holdsUnsaved()) keepDraft?.();
        // The record may have changed, so it is loaded again.
        setFailures((count) => count + 1);
      }
    }
  }
  const submit = (event?: SyntheticEvent) => methods.handleSubmit(send, tellFaults)(event);

  return {
    methods,
    submit,
    mode,
    item,
    isAwaited: !isNew && !item && status !== "error",
    // The record's own status also changes during background updates, which would disable the button at the wrong time.
    isSending,
    contested: both.contested,
    choose: (one, side) => both.choose(methods, one, side),
    drafted: Object.keys(kept?.data ?? {}),
    saveDraft: keepDraft,
    guard,
  };
}
