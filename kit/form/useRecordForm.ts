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

/** What the frame of a form needs of it. */
export type RecordForm<V extends FieldValues> = {
  methods: UseFormReturn<V, unknown, any>;
  submit: (event?: SyntheticEvent) => unknown;
  mode: FormMode;
  item?: { id: Id } | null;
  /** The record has not come yet. */
  isAwaited: boolean;
  isSending: boolean;
  contested: Contested[];
  choose: (one: Contested, side: Side) => void;
  /** The members that a draft has filled in. */
  drafted: string[];
  /** Keeps what was typed for later; some forms have no drafts. */
  saveDraft?: () => boolean;
  guard: Pick<ReturnType<typeof useUnsavedGuard>, "updateBlockState" | "leave">;
};

export type RecordFormOptions<T, V extends FieldValues, O> = {
  mode: FormMode;
  /** The record to edit or to copy, once all that the form shows of it has come. */
  item?: T | null;
  status?: RequestStatus;
  /** The kind of record, as drafts name it. A form without one keeps none. */
  type?: string;
  draftId?: string;
  /** The store's operations on one record, for a form over known ones: others may have changed it meanwhile. */
  records?: { load: (id: Id) => Promise<unknown>; get: (id: Id) => T | undefined };
  /** What the form holds before anything is in it. */
  empty: V;
  /** The record as the form holds it, in plain data: days as texts, lists whole. */
  toValues: (item: T) => Partial<V>;
  /** What a new record begins with. */
  presets?: Partial<V>;
  schema: GenericSchema<any, O>;
  /** What a known record sends besides the changes: everything, or these members. A new one sends all that its form holds. */
  sends?: "all" | string[];
  /** How two people's changes of a member are joined, where it is neither a value nor a list. */
  joins?: Mergers;
  /** What a draft is called in the list of drafts. */
  nameOf?: (values: V) => string;
  /**
   * Sends these members of the values, which are as the schema gives them. Gives nothing when that failed, or rejects with
   * what the service says is wrong. `item` is the record as it is stored by now, and `over` when it was last changed: where
   * the request names that, no change that comes in between is overwritten.
   */
  onSubmit: (values: O, names: string[], item?: T | null, over?: string) => Promise<unknown>;
};

const defined = <V extends FieldValues>(values: Partial<V> = {}) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as Partial<V>;

/** How often a form takes in what others have just changed before it is sent over that. */
const mostTries = 5;

const named = ({ name }: FieldValues) => String(name ?? "");

/** Names and messages only: values may be anybody's secrets. */
const tellFaults = (errors: FieldErrors) =>
  console.info("Not sent:", Object.fromEntries(Object.entries(errors).map(([name, error]) => [name, error?.message ?? error?.type])));

/**
 * A form over one record. It begins with the record when that arrives and follows it until it is saved: later replies
 * change what the user has not touched. A draft lies over the record as changes. Whatever is unsaved is not left without a
 * question, also after a save that failed.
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

  /** What lies below the changes: the record as it is stored, or what a new one begins with. */
  function readGround(record = item): V | undefined {
    if (isNew) return { ...empty, ...defined(mode === "copy" && record ? toValues(record) : presets), ...kept?.base };
    if (record) return { ...empty, ...defined(toValues(record)) };
    // a draft waits for the record: over an empty form, a member that it empties would be no change
    return status === "error" ? empty : undefined;
  }
  const [start] = useState(readGround);
  const methods = useForm<V, unknown, any>({
    mode: "onChange",
    defaultValues: (start ?? empty) as DefaultValues<V>,
    resolver: both.withContested(formResolver(schema as never)),
    // the form goes to the first wrong field on the page, which need not be the first that was drawn
    shouldFocusError: false,
  });
  const isSent = useRef(false);
  const hadDraft = useRef(false);
  const [failures, setFailures] = useState(0);
  const [isSending, setSending] = useState(false);

  // a copy is something from the start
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
      // the user removed the draft, and its values go with it
      methods.reset(ground);
      both.forget();
    }
    // a record that is gone has nothing against what was typed over it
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

  /** Takes into the form what others have changed in its record by now, and gives that; nothing where the form cannot be sent over it. */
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
    // a draft may lie over a record that could not be had so far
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

  /** The service may call a link as whom it names: "responsible" for "responsibleId". */
  const fieldOf = (property: string) => (!(property in empty) && `${property}Id` in empty ? `${property}Id` : property);

  async function send(values: O) {
    // pressed again while the next page loads, it would make a second record, or the new rows of a known one twice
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
        // whoever has gone on meanwhile finds it among the drafts
        if (guard.isHere()) guard.updateBlockState(holdsUnsaved());
        else if (holdsUnsaved()) keepDraft?.();
        // the record may have changed meanwhile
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
    // the record's own status does not count: it also turns when something brings the record up to date, and a press would be missed
    isSending,
    contested: both.contested,
    choose: (one, side) => both.choose(methods, one, side),
    drafted: Object.keys(kept?.data ?? {}),
    saveDraft: keepDraft,
    guard,
  };
}
