/*
 * Renders the inputs with which people answer the questions of a survey: a text area, single or
 * multiple choices, a grid and a scale. Each input is bound by `fieldName` to the surrounding
 * react-hook-form form. Choices are stored as an array of option ids in both modes, so radio
 * buttons and checkboxes share one component. Grid and scale answers show their message through
 * another shared component, which reads the state of the form itself.
 */
import Checkbox from "@mui/material/Checkbox";
import FormControl from "@mui/material/FormControl";
import FormControlLabel from "@mui/material/FormControlLabel";
import FormHelperText from "@mui/material/FormHelperText";
import Radio from "@mui/material/Radio";
import { useId } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { Scale } from "#common/scales.ts";
import { isSame } from "#core/lib/same.ts";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { useField, useFieldMessage } from "#kit/form/useField.ts";
import { useFieldState } from "#kit/form/useFieldState.ts";
import { GridAnswerField } from "#kit/grid/GridAnswerField.tsx";
import type { GridMode } from "#kit/grid/cells.ts";
import { SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";
import type { ExternalQuestion } from "./answers.ts";

type FieldProps = {
  fieldName: string;
  required?: boolean;
  /** The id of the element that asks. */
  labelledBy?: string;
};

// the page moves only to the first missing answer, after the form was refused: never away from where somebody reads on
const stays = { scrollToError: false } as const;

export function SurveysExternalTextAnswer({ fieldName, required, labelledBy }: FieldProps) {
  const { t } = useTranslation("surveys");
  return (
    <InputTextAreaField
      {...stays}
      name={fieldName}
      required={required}
      minRows={3}
      placeholder={t("surveys:components.externalForm.textPlaceholder")}
      aria-labelledby={labelledBy}
    />
  );
}

type Options = ExternalQuestion["options"];
/**
 * A single array for all choice fields, so that the fallback value keeps its identity from one
 * render to the next.
 */
const none: Id[] = [];
/**
 * `undefined` and `null` are both replaced with the same empty array before the comparison, so a
 * change from one to the other is no difference.
 */
const differs = (value: unknown, initial: unknown) => !isSame(value ?? none, initial ?? none);

type ChoiceProps = FieldProps & { options: Options; isMulti?: boolean };

/**
 * A radio button replaces the whole value with `[id]`, while a checkbox appends its id or filters
 * it out: with `[a, b]`, unchecking `a` leaves `[b]`. The ids are therefore in the order of
 * selection, not in the order of the options.
 */
function ChoiceAnswer({ fieldName, required, labelledBy, options, isMulti = false }: ChoiceProps) {
  const { field, scrollRef, message, change } = useField<Id[]>({ ...stays, name: fieldName, required }, none, differs);
  // The inputs of a question need a name that no other question uses, because the browser groups
  // radio buttons by name.
  const group = useId();
  const Control = isMulti ? Checkbox : Radio;
  // Several inputs share one field here, but the field has a single ref. It goes to the first
  // option, the only one whose index is 0.
  return (
    <FormControl ref={scrollRef} error={!!message} role={isMulti ? "group" : "radiogroup"} aria-labelledby={labelledBy} className="-my-1.5">
      {options?.map(({ id, text }, index) => (
        <FormControlLabel
          key={id}
          label={text}
          className="max-sm:min-h-13 [&_.MuiFormControlLabel-label]:text-base max-sm:[&_.MuiFormControlLabel-label]:text-[16px]"
          control={
            <Control
              checked={field.value.includes(id)}
              onBlur={field.onBlur}
              onChange={(_, isOn) => change(!isMulti ? [id] : isOn ? [...field.value, id] : field.value.filter((other) => other !== id))}
              slotProps={{ input: { name: group, ref: index ? undefined : field.ref } }}
            />
          }
        />
      ))}
      {message && <FormHelperText>{message}</FormHelperText>}
    </FormControl>
  );
}

export const SurveysExternalRadioAnswer = (props: FieldProps & { options: Options }) => <ChoiceAnswer {...props} />;
export const SurveysExternalCheckAnswer = (props: FieldProps & { options: Options }) => <ChoiceAnswer {...props} isMulti />;

/** What is wrong with an answer that is given in several steps is said only once somebody has tried to send the form. */
function LateFault({ fieldName, className }: { fieldName: string; className?: string }) {
  // react-hook-form sets `isSubmitted` even if validation refused the form, which is just the case
  // in which the message is needed.
  const { isSubmitted } = useFormState({ name: fieldName });
  const message = useFieldMessage()(useFieldState(fieldName).error);
  return isSubmitted && message ? (
    <FormHelperText error className={className}>
      {message}
    </FormHelperText>
  ) : null;
}

type GridProps = FieldProps & { mode: GridMode; rows: { id: Id; label: string }[]; columns: { id: Id; label: string }[] };

export const SurveysExternalGridAnswer = ({ fieldName, mode, rows, columns }: GridProps) => (
  <>
    <GridAnswerField name={fieldName} {...{ mode, rows, columns }} />
    <LateFault fieldName={fieldName} className="px-4 pb-3 sm:px-5" />
  </>
);

export function SurveysExternalScaleAnswer({ fieldName, required, labelledBy, scale }: FieldProps & { scale: Scale }) {
  // The form holds `null` or `undefined` while there is no rating, and the input gets `undefined`
  // for both. A rating of 0 is kept, since `??` replaces only these two.
  const { field, scrollRef, change } = useField<number | null | undefined>({ name: fieldName, required }, null, differs);
  return (
    <div ref={scrollRef}>
      <SurveysScaleInput scale={scale} value={field.value ?? undefined} onChange={change} aria-labelledby={labelledBy} />
      <LateFault fieldName={fieldName} />
    </div>
  );
}
