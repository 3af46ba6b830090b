/*
 * Renders the options of a question as checkboxes or radio buttons that show a selection but
 * cannot be clicked. With no options, the list is empty.
 */
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import Radio from "@mui/material/Radio";
import type { Id } from "#common/api.ts";
import { readOnlyInput } from "../scale/ScaleRadios.tsx";

type Option = { id: Id; text: string; selected?: boolean | null };

/** Shows the options of a question with the selected ones, read-only. */
export const ReadOnlyOptions = ({ isMulti, options }: { isMulti: boolean; options?: Option[] | null }) => (
  <ul className="-my-1.5">
    {options?.map(({ id, text, selected }) => {
      const Control = isMulti ? Checkbox : Radio;
      // `selected` may be null or missing. Turning it into a boolean keeps the control controlled,
      // since an undefined `checked` would let it manage its own state.
      return (
        <li key={id}>
          <FormControlLabel
            className="pointer-events-none"
            label={text}
            control={<Control checked={!!selected} slotProps={{ input: readOnlyInput }} />}
          />
        </li>
      );
    })}
  </ul>
);
