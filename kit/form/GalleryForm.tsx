/*
 * Runs sample fields in a live form and prints that form's state next to the save button. Given
 * error texts are put into the form by an effect, so the fields inside show them as they would
 * show real ones. A valid submit sends nothing and only raises a counter. The printed values come
 * from a subscription to the form, so they follow edits without a render of the whole form.
 */
import { useState, type ReactNode } from "react";
import { useForm, type FieldValues, type UseFormProps, type UseFormReturn } from "react-hook-form";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { pickChanges } from "./dirtyState.ts";
import { FormSaveButton } from "./FormSaveButton.tsx";
import { FormWrapper } from "./FormWrapper.tsx";

/**
 * The map of names to texts replaces the `errors` option of `useForm`, which has another shape. It
 * is taken out of the props, so `options` never carries it into `useForm`.
 */
type GalleryFormProps = Omit<UseFormProps, "errors"> & { errors?: Record<string, string>; children?: ReactNode; disableEnterKey?: boolean };

/** Form for the gallery, which displays its values and dirty fields. */
export function GalleryForm({ errors = {}, children, disableEnterKey, ...options }: GalleryFormProps) {
  const methods = useForm<FieldValues>(options);
  const [submits, setSubmits] = useState(0);
  useEffectOn(() => {
    // With `{ limit: "Limit is required field" }`, the field `limit` gets that text as its
    // message. No type is given.
    for (const [name, message] of Object.entries(errors)) methods.setError(name, { message });
  }, [methods]);
  return (
    <FormWrapper
      methods={methods}
      disableEnterKey={disableEnterKey}
      formProps={{ onSubmit: methods.handleSubmit(() => setSubmits((count) => count + 1)) }}
      className="flex flex-col gap-5"
    >
      <div className="grid items-start gap-5 md:grid-cols-3">{children}</div>
      <div className="flex flex-wrap items-center gap-4">
        <FormSaveButton mode="edit" />
        <FormContents methods={methods} submits={submits} />
      </div>
    </FormWrapper>
  );
}

type Contents = { methods: UseFormReturn<FieldValues>; submits?: number };

/** Displays a form's values, also for tests. */
export function FormContents({ methods, submits }: Contents) {
  // `JSON.stringify` drops undefined values, so a field without a value is absent from the text.
  const readContents = () => ({ values: JSON.stringify(methods.getValues()), changed: Object.keys(pickChanges(methods)).join(", ") });
  const [contents, setContents] = useState(readContents);
  useEffectOn(() => {
    const update = () => setContents(readContents());
    // The first contents were read during render. Reading again here catches values that changed
    // before the subscription began.
    update();
    // Returns the unsubscribe function as the cleanup of the effect.
    return methods.subscribe({ formState: { dirtyFields: true, values: true }, callback: update });
  }, [methods]);
  return (
    <div className="flex flex-wrap gap-4 text-xs text-faint">
      <output aria-label="Values">{contents.values}</output>
      <output aria-label="Changed">{contents.changed}</output>
      {submits !== undefined && <output aria-label="Submits">{submits}</output>}
    </div>
  );
}
