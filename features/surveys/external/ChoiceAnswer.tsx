/*
 * Renders the options of a question as checkboxes or radio buttons, depending on `isMulti`. The
 * selection belongs to the parent: `toggle` computes a new list of ids and reports it without
 * changing the old one.
 */
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import { useId } from "react";
import type { Id } from "#common/api.ts";
import type { ExternalQuestion } from "./answers.ts";

type ChoiceAnswerProps = {
  options: ExternalQuestion["options"];
  selected: Id[];
  isMulti: boolean;
  hasError: boolean;
  labelledBy: string;
  onChange: (selected: Id[]) => void;
};

/** Selects one or several options. On phones, rows are high enough for touch. */
export function ChoiceAnswer({ options, selected, isMulti, hasError, labelledBy, onChange }: ChoiceAnswerProps) {
  // Radio buttons with the same name form one group in the browser. `useId` keeps the groups of
  // different questions apart.
  const name = useId();
  const Control = isMulti ? Checkbox : Radio;
  function toggle(id: Id, isOn: boolean) {
    // A radio button replaces the whole selection, so the list then has exactly one id.
    if (!isMulti) return onChange([id]);
    // New ids are appended, so the order is that of the clicks: with [a, b], ticking c gives [a,
    // b, c], and then clearing a gives [b, c].
    onChange(isOn ? [...selected, id] : selected.filter((other) => other !== id));
  }
  return (
    <div role={isMulti ? "group" : "radiogroup"} aria-labelledby={labelledBy} className="-my-1.5 flex flex-col items-start">
      {options?.map(({ id, text }) => (
        <FormControlLabel
          key={id}
          label={text}
          className="max-sm:min-h-13 [&_.MuiFormControlLabel-label]:text-base max-sm:[&_.MuiFormControlLabel-label]:text-[16px]"
          control={
            <Control
              color={hasError ? "error" : undefined}
              checked={selected.includes(id)}
              onChange={(_, isOn) => toggle(id, isOn)}
              slotProps={{ input: { name } }}
            />
          }
        />
      ))}
    </div>
  );
}
