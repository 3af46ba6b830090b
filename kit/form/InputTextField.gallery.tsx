/*
 * Shows single-line and multiline text fields in three forms: one with preset values and an error,
 * a filter, and one that Enter submits.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { InputTextField } from "./InputTextField.tsx";

/**
 * `middleName` starts as null, not as an empty string. In `phone`, the pattern removes each
 * character that is not a digit, so typing "12a-3" leaves "123".
 */
const Person = () => (
  <GalleryForm defaultValues={{ firstName: "Daria", middleName: null }} errors={{ email: "Email must be valid value" }}>
    <InputTextField name="firstName" label="First name" required markDirty />
    <InputTextField name="middleName" label="Middle name" markDirty autoCompleteOff />
    <InputTextField name="email" label="Email" placeholder="name@company.com" />
    <InputTextField name="phone" label="Phone, digits only" ignorePattern={/\D/g} />
    <InputTextField name="loginName" label="Login" disabled placeholder="Given by the administrator" />
    <InputTextField name="note" label="Note" multiline minRows={3} />
  </GalleryForm>
);

const Filter = () => (
  <GalleryForm>
    <InputTextField name="city" label="City" variant="standard" placeholder="Any city" />
  </GalleryForm>
);

/**
 * `FormWrapper` blocks Enter by default, so this form has to turn the block off explicitly.
 */
const Search = () => (
  <GalleryForm disableEnterKey={false}>
    <InputTextField name="query" label="Enter submits this form" />
  </GalleryForm>
);

export default gallery("Text", { Person, Filter, Search });
