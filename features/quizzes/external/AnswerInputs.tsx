import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import { useRef } from "react";
import type { Id } from "#common/api.ts";
import { quizAnswer } from "#common/records/quizResult.ts";
import { TextInput } from "#kit/form/TextInput.tsx";
import type { ExternalOption } from "./attempt.ts";

type Labelled = { labelledBy: string };
type VariantsProps = Labelled & {
  /** Options in the order in which they are shown. */
  options: readonly ExternalOption[];
  value: Id[];
  onChange: (ids: Id[]) => void;
};

// rows are high enough for touch, and the whole row is clickable
const rowStyle =
  "mr-0 min-h-11 rounded-md hover:bg-hover [&_.MuiFormControlLabel-label]:flex-1 [&_.MuiFormControlLabel-label]:wrap-anywhere";

/** Selects several options as the answer. */
export const QuizzesMultiVariantsField = ({ options, value, onChange, labelledBy }: VariantsProps) => (
  <div role="group" aria-labelledby={labelledBy} className="flex flex-col">
    {options.map(({ answerOptionId: id, label }) => (
      <FormControlLabel
        key={id}
        label={label}
        className={rowStyle}
        control={
          <Checkbox
            checked={value.includes(id)}
            onChange={() => onChange(value.includes(id) ? value.filter((other) => other !== id) : [...value, id])}
          />
        }
      />
    ))}
  </div>
);

/** Selects one option as the answer. */
export const QuizzesSingleVariantsField = ({ options, value, onChange, labelledBy }: VariantsProps) => (
  <div role="radiogroup" aria-labelledby={labelledBy} className="flex flex-col">
    {options.map(({ answerOptionId: id, label }) => (
      <FormControlLabel
        key={id}
        label={label}
        className={rowStyle}
        control={<Radio name={labelledBy} checked={value.includes(id)} onChange={() => onChange([id])} />}
      />
    ))}
  </div>
);

type OpenProps = Labelled & { value: string; onChange: (text: string) => void };

/** Edits the answer to an open question. The mouse can only set the focus, which prevents selecting text and opening the context menu. */
export function QuizzesOpenAnswerField({ value, onChange, labelledBy }: OpenProps) {
  const input = useRef<HTMLTextAreaElement>(null);
  return (
    <TextInput
      multiline
      minRows={4}
      inputRef={input}
      value={value}
      onChange={({ target }) => onChange(target.value)}
      onClick={() => input.current?.focus()}
      slotProps={{ htmlInput: { "aria-labelledby": labelledBy, maxLength: quizAnswer.fields.text.max, className: "pointer-events-none" } }}
    />
  );
}
