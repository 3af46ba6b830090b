/*
 * Shows number fields with different limits, steps and start values in one form, where stepping
 * and clamping can be tried against the printed values.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { InputNumberField } from "./InputNumberField.tsx";

/**
 * Nests the limits where the field reads them: `{ min: 0 }` becomes `{ InputProps: { inputProps: {
 * min: 0 } } }`.
 */
const bounds = (inputProps: object) => ({ InputProps: { inputProps } });

/**
 * `hours` starts as a string and `days` as a number, and the field turns both into text.
 */
const Numbers = () => (
  <GalleryForm defaultValues={{ days: 20, hours: "2.5", balance: 12 }} errors={{ limit: "Limit is required field" }}>
    <InputNumberField name="days" label="Days a year" markDirty required {...bounds({ min: 0, max: 100 })} />
    <InputNumberField name="hours" label="Hours a day" markDirty {...bounds({ min: 0, max: 24, step: 0.5 })} />
    <InputNumberField name="rate" label="Rate" {...bounds({ step: 0.01 })} />
    <InputNumberField name="start" label="Starts at five" fallbackValue={5} />
    <InputNumberField name="balance" label="Balance" markDirty />
    <InputNumberField name="limit" label="Limit" disabled />
  </GalleryForm>
);

export default gallery("Number", { Numbers });
