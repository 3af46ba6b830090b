import { formResolver } from "./formResolver.ts";
import { useEffect, useEffectEvent, useRef, useState, type SyntheticEvent } from "react";
import { useForm, type DefaultValues, type FieldErrors, type FieldValues, type Path, type UseFormReturn } from "react-hook-form";
import { parse, type GenericSchema } from "valibot";
import type { Id } from "#common/api.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { firstError } from "#core/requests/action.ts";
import { fieldErrorsOf, outdatedStatus, type RequestStatus } from "#core/requests/errors.ts";
import { readDraft, withNewRows, writeDraft, type DraftFields } from "../drafts/draftFields.ts";
import { markFormAsOpen } from "../drafts/draftsStore.ts";
import { useDrafts } from "../drafts/useDrafts.ts";
import { initialValues, pickChanges } from "./dirtyState.ts";
import { useRecordMerging, type Conflict, type Mergers, type Side } from "./useRecordMerging.ts";
import { serverErrorType } from "./useFieldState.ts";
import { useUnsavedGuard } from "./useUnsavedGuard.ts";

/** Form state for `FormFrame`. */
export type RecordForm<V extends FieldValues> = {
  methods: UseFormReturn<V, unknown, any>;
  submit: (event?: SyntheticEvent) => unknown;
  mode: FormMode;
  item?: { id: Id } | null;
  /** The record is loading. */
  isLoading: boolean;
  isSending: boolean;
  conflicts: Conflict[];
  selectSide: (conflict: Conflict, side: Side) => void;
  /** Fields restored from a draft. */
  draftedFields: string[];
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
  /** Id of the draft. The draft of an existing record has the record's id. */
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
  alwaysSent?: "all" | string[];
  /** Merge functions for properties that are neither plain values nor lists. */
  mergers?: Mergers;
  /** Returns the name of a draft in the list of drafts. */
  nameOf?: (values: V) => string;
  /** Fields that drafts contain under another name, or converted. */
  draftFields?: DraftFields<V>;
  /**
   * Sends the listed properties of the validated values. Resolves to undefined on failure, or rejects with the service's validation errors.
   * `item` is the current record, and `baseVersion` its `updatedAt`: requests that include it do not overwrite later changes.
   */
  onSubmit: (values: O, names: string[], item?: T | null, baseVersion?: string) => Promise<unknown>;
};

const withoutUndefined = <V extends FieldValues>(values: Partial<V> = {}) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as Partial<V>;

/** Maximum number of attempts to merge concurrent changes before sending. */
const maxTries = 5;

const defaultNameOf = ({ name }: FieldValues) => String(name ?? "");

/** Logs only names and messages, since values can be confidential. */
const logErrors = (errors: FieldErrors) =>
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
    alwaysSent = [],
    nameOf = defaultNameOf,
    draftFields = {},
    mergers,
    onSubmit,
  } = options;
  const isNew = mode !== "edit";
  const drafts = useDrafts({ id: draftId, type, mode });
  const savedDraft = drafts.form;
  const draftValues = savedDraft ? readDraft(draftFields, savedDraft, empty) : {};
  useEffect(() => markFormAsOpen(drafts.formId), [drafts.formId]);
  const merging = useRecordMerging<V>(mergers);

  /** Returns the values that changes are based on: those of the record, or the defaults of a new one. */
  function readBaseValues(record = item): V | undefined {
    if (isNew) {
      const newValues = mode === "copy" && record ? toValues(record) : presets;
      return { ...empty, ...withoutUndefined(newValues), ...savedDraft?.base };
    }
    if (record) return { ...empty, ...withoutUndefined(toValues(record)) };
    // Undefined while the record loads: a draft must not be applied to empty values, where a cleared field would not be a change.
    return status === "error" ? empty : undefined;
  }
  const [startValues] = useState(readBaseValues);
  const methods = useForm<V, unknown, any>({
    mode: "onChange",
    defaultValues: (startValues ?? empty) as DefaultValues<V>,
    resolver: merging.withConflictRule(formResolver(schema as never)),
    // `InvalidSubmitFocus` focuses the first invalid field on the page, while the library focuses the one that rendered first.
    shouldFocusError: false,
  });
  const isSubmitted = useRef(false);
  const hadDraft = useRef(false);
  const [failureCount, setFailureCount] = useState(0);
  const [isSending, setSending] = useState(false);

  // Copies have unsaved values from the start.
  const hasUnsavedChanges = () => mode === "copy" || Object.keys(pickChanges(methods)).length > 0;
  function saveDraft() {
    const values = methods.getValues();
    const data = writeDraft(draftFields, { values, changedNames: Object.keys(pickChanges(methods)), empty, isNew });
    return drafts.save(nameOf(values), data, {
      ...initialValues(methods),
      ...(!isNew && merging.base.current),
    });
  }
  const draftSaver = type ? saveDraft : undefined;
  const guard = useUnsavedGuard(methods, { hasUnsavedChanges, saveDraft: draftSaver });

  /** Applies the latest state of the record and its draft to the form. */
  const syncForm = useEffectEvent(() => {
    const baseValues = isSubmitted.current ? undefined : readBaseValues();
    if (!baseValues) return;
    const isDraftDeleted = hadDraft.current && !savedDraft;
    const isDraftNew = !hadDraft.current && !!savedDraft;
    if (isDraftDeleted) {
      methods.reset(baseValues);
      merging.reset();
    }
    // Changes to a deleted record cannot conflict with it.
    const isStored = !isNew && !!item;
    if (isStored) merging.mergeRecord(methods, baseValues);
    if (isDraftNew) {
      for (const [name, value] of Object.entries(draftValues)) methods.setValue(name as Path<V>, value as never, { shouldDirty: true });
      Object.assign(merging.base.current, savedDraft.base);
      // Merges again, since the draft's changes can conflict with the record.
      if (isStored) merging.mergeRecord(methods, baseValues);
    }
    hadDraft.current = !!savedDraft;
  });
  const hasFailed = status === "error";
  const hasDraft = !!savedDraft;
  useEffect(() => syncForm(), [item, hasFailed, hasDraft, failureCount]);
  useMountEffect(() => {
    // The copied values survive a reload, even if the original is deleted meanwhile.
    if (mode === "copy" && item && type && !savedDraft) saveDraft();
  });

  /** Merges changes by others into the form, and returns the current record. Returns undefined if it is missing or the merged form invalid. */
  async function mergeLatest(id: Id): Promise<T | undefined> {
    const latest = (await records!.load(id)) ? records!.get(id) : undefined;
    if (!latest) return undefined;
    const baseValues = readBaseValues(latest)!;
    merging.mergeRecord(methods, baseValues);
    merging.mergeLists(methods, baseValues);
    return (await methods.trigger()) ? latest : undefined;
  }

  /** Sends `values` for a new record. For an existing one, merging changes the form, whose values are therefore read again. */
  async function mergeAndSave(values: O, triesLeft = maxTries): Promise<unknown> {
    if (isNew) return onSubmit(withNewRows(draftFields, values), Object.keys(empty), item);
    // The record of a restored draft may not be loaded yet, but has the same id.
    const id = item?.id ?? draftId;
    const needsMerge = !!id && !!records;
    const latest = needsMerge ? await mergeLatest(id) : item;
    if (needsMerge && !latest) return undefined;
    const names = alwaysSent === "all" ? Object.keys(empty) : [...Object.keys(pickChanges(methods)), ...alwaysSent];
    // The last attempt is sent without a version, so that it overwrites concurrent changes.
    const baseVersion = records && triesLeft ? latest?.updatedAt : undefined;
    try {
      return await onSubmit(parse(schema, methods.getValues()), names, latest, baseVersion);
    } catch (failure) {
      if (baseVersion && firstError(failure)?.code === outdatedStatus) return mergeAndSave(values, triesLeft - 1);
      throw failure;
    }
  }

  /** Returns the field of an error. The service can name a relation without its suffix: "responsible" for "responsibleId". */
  function fieldOf(property: string) {
    const fieldWithSuffix = `${property}Id`;
    return !(property in empty) && fieldWithSuffix in empty ? fieldWithSuffix : property;
  }

  function showServiceErrors(failure: unknown) {
    if (!Array.isArray(failure)) throw failure;
    const error = firstError(failure);
    if (!error) return;
    for (const [property, messages] of Object.entries(fieldErrorsOf(error)))
      methods.setError(fieldOf(property) as Path<V>, { type: serverErrorType, message: messages.join(" ") });
  }

  async function handleValidSubmit(values: O) {
    // A second submit while the next page loads would create duplicates.
    if (isSubmitted.current) return;
    isSubmitted.current = true;
    setSending(true);
    guard.updateBlockState(false);
    let isSaved = false;
    try {
      isSaved = !!(await mergeAndSave(values));
    } catch (failure) {
      showServiceErrors(failure);
    } finally {
      setSending(false);
      if (isSaved) drafts.remove(drafts.formId);
      else {
        isSubmitted.current = false;
        const hasLeftForm = !guard.isMounted();
        if (!hasLeftForm) guard.updateBlockState(hasUnsavedChanges());
        else if (hasUnsavedChanges()) draftSaver?.();
        // Runs `syncForm`, which ignored changes to the record while the form was being sent.
        setFailureCount((count) => count + 1);
      }
    }
  }
  const submit = (event?: SyntheticEvent) => methods.handleSubmit(handleValidSubmit, logErrors)(event);

  return {
    methods,
    submit,
    mode,
    item,
    isLoading: !isNew && !item && status !== "error",
    // The record's own status also changes during background updates, which would disable the button at the wrong time.
    isSending,
    conflicts: merging.conflicts,
    selectSide: (one, side) => merging.selectSide(methods, one, side),
    draftedFields: Object.keys(draftValues),
    saveDraft: draftSaver,
    guard,
  };
}
