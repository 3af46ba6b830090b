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
  isWrong: boolean;
  labelledBy: string;
  onChange: (selected: Id[]) => void;
};

/** Selects one or several options. On phones, rows are high enough for touch. */
export function ChoiceAnswer({ options, selected, isMulti, isWrong, labelledBy, onChange }: ChoiceAnswerProps) {
  const name = useId();
  const Control = isMulti ? Checkbox : Radio;
  return (
    <div role={isMulti ? "group" : "radiogroup"} aria-labelledby={labelledBy} className="-my-1.5 flex flex-col items-start">
      {options?.map(({ id, text }) => (
        <FormControlLabel
          key={id}
          label={text}
          className="max-sm:min-h-13 [&_.MuiFormControlLabel-label]:text-base max-sm:[&_.MuiFormControlLabel-label]:text-[16px]"
          control={
            <Control
              color={isWrong ? "error" : undefined}
              checked={selected.includes(id)}
              onChange={(_, isOn) => onChange(!isMulti ? [id] : isOn ? [...selected, id] : selected.filter((other) => other !== id))}
              slotProps={{ input: { name } }}
            />
          }
        />
      ))}
    </div>
  );
}
