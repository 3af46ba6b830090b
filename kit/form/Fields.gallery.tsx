/*
 * Draws a grid with a row for each kind of field and a column for each state, all in one form. A
 * field's name joins its state and its property, as in `Error.number`, so the initial values are
 * grouped by state. An effect then changes the fields of `Changed` and sets the errors of `Error`.
 * The disabled and read-only states are passed to the renderers as props.
 */
import { useEffect, type ReactNode } from "react";
import { useForm } from "react-hook-form";
import { gallery } from "../gallery/gallery.ts";
import { CheckboxField } from "./CheckboxField.tsx";
import { ColorSelectField } from "./ColorSelectField.tsx";
import { DateField } from "./DateField.tsx";
import { DaysMonthsPicker } from "./DaysMonthsPicker.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { InputNumberField } from "./InputNumberField.tsx";
import { InputSelectField } from "./InputSelectField.tsx";
import { InputTextAreaField } from "./InputTextAreaField.tsx";
import { InputTextField } from "./InputTextField.tsx";
import { PasswordField } from "./PasswordField.tsx";
import { SwitchField } from "./SwitchField.tsx";

/**
 * Sets the order of the columns. The grid's class has space for exactly six states after the
 * titles, so another state needs a change there too.
 */
const states = ["Rest", "Filled", "Changed", "Error", "Disabled", "Read-only"] as const;
type State = (typeof states)[number];

const statuses = [
  { value: "active", label: "Active" },
  { value: "blocked", label: "Blocked" },
  { value: "dismissed", label: "Dismissed" },
];
/**
 * A property added here is copied into `empty` and `beforeChange` by their spreads. It needs its
 * own value in both, or the field would look filled under `Rest` and unchanged under `Changed`.
 */
const filled = {
  text: "Daria",
  number: 40,
  password: "correcthorse",
  date: "1991-03-14",
  status: "active",
  yearly: { day: "14", month: "3" },
  color: "emerald",
  comment: "Prefers a call before noon.",
  box: true,
  switch: true,
};
/**
 * What counts as empty depends on the field: null for the date, an object without parts for the
 * day of the year, and "no_color" for the colour.
 */
const empty = {
  ...filled,
  text: "",
  number: "",
  password: "",
  date: null,
  status: "",
  yearly: {},
  color: "no_color",
  comment: "",
  box: false,
  switch: false,
};
/**
 * Each value differs from the one in `filled`, which replaces it after mounting. The day of the
 * year differs only in its day: 1 March becomes 14 March.
 */
const beforeChange = {
  ...filled,
  text: "Dana",
  number: 38,
  password: "",
  date: "1991-03-13",
  status: "blocked",
  yearly: { day: "1", month: "3" },
  color: "sky",
  comment: "",
  box: false,
  switch: false,
};
/**
 * The password under `Error` has four characters, which suits its message "Too short"; the other
 * fields there are empty and get "Required field".
 */
const initialValues: Record<State, object> = {
  Rest: empty,
  Filled: filled,
  Changed: beforeChange,
  Error: { ...empty, password: "1234" },
  Disabled: filled,
  "Read-only": filled,
};

type Cell = { name: string; markDirty: boolean; disabled: boolean; readOnly: boolean };

/**
 * These cells have no visible label, so the input gets its name for screen readers through
 * `aria-label`.
 */
const labelled = (label: string, readOnly: boolean) => ({ readOnly, inputProps: { "aria-label": label } });

/**
 * Maps the title of a row to its property and renderer. Some renderers move `readOnly` into
 * `InputProps`. Those of the day of the year, the check box and the switch leave it out, so their
 * read-only cell differs from the filled one only in its name.
 */
const rows: Record<string, [property: keyof typeof filled, render: (cell: Cell) => ReactNode]> = {
  Text: [
    "text",
    ({ readOnly, ...field }) => <InputTextField {...field} placeholder="First name" InputProps={labelled("First name", readOnly)} />,
  ],
  Number: ["number", ({ readOnly, ...field }) => <InputNumberField {...field} InputProps={labelled("Days", readOnly)} />],
  Password: ["password", ({ readOnly, ...field }) => <PasswordField {...field} isGenerate InputProps={labelled("Password", readOnly)} />],
  Date: ["date", (field) => <DateField {...field} placeholder="Select date" />],
  Select: [
    "status",
    ({ readOnly, ...field }) => <InputSelectField {...field} options={statuses} placeholder="Select status" InputProps={{ readOnly }} />,
  ],
  "Day of year": ["yearly", ({ readOnly: _, ...field }) => <DaysMonthsPicker {...field} placeholder="Select day" />],
  Colour: [
    "color",
    ({ readOnly, ...field }) => (
      <ColorSelectField {...field} label="Colour" slotProps={{ inputLabel: { className: "sr-only" } }} InputProps={{ readOnly }} />
    ),
  ],
  "Text area": ["comment", (field) => <InputTextAreaField {...field} placeholder="Comment" aria-label="Comment" />],
  "Check box": ["box", ({ readOnly: _, ...field }) => <CheckboxField {...field} label="Remote" />],
  Switch: ["switch", ({ readOnly: _, ...field }) => <SwitchField {...field} label="Notify" />],
};

/** All fields in all states, for visual comparison. */
function States() {
  const methods = useForm<Record<string, Record<string, unknown>>>({ defaultValues: initialValues as never });
  useEffect(() => {
    for (const [property, value] of Object.entries(filled)) {
      // The form compares the new value with its default, such as "Daria" with "Dana", and marks
      // the field as dirty.
      methods.setValue(`Changed.${property}`, value, { shouldDirty: true });
      // Set by hand, because this form has no validation rules. For `yearly` the message belongs
      // to the parent of the day and the month, not to either part.
      methods.setError(`Error.${property}`, { message: property === "password" ? "Too short" : "Required field" });
    }
  }, [methods]);

  // The empty element fills the corner above the row titles. Phones hide it together with the
  // state names, and each title then spans both columns.
  return (
    <FormWrapper methods={methods} className="grid grid-cols-[84px_repeat(6,minmax(0,1fr))] items-start gap-3 max-md:grid-cols-2">
      <i className="max-md:hidden" />
      {states.map((state) => (
        <span key={state} className="text-xs font-semibold text-muted max-md:hidden">
          {state}
        </span>
      ))}
      {Object.entries(rows).map(([title, [property, render]]) => [
        <b key={title} className="pt-2 text-xs font-medium text-muted max-md:col-span-2">
          {title}
        </b>,
        ...states.map((state) => (
          <div key={title + state}>
            {render({ name: `${state}.${property}`, markDirty: true, disabled: state === "Disabled", readOnly: state === "Read-only" })}
          </div>
        )),
      ])}
    </FormWrapper>
  );
}

export default gallery("All fields in all states", { States });
