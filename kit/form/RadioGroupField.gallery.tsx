/*
 * Shows two radio groups that share one list of options. The first starts with "one" selected,
 * while the second is required, has no default value and is given an error.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { RadioGroupField } from "./RadioGroupField.tsx";

const options = [
  { label: "This event", value: "one" },
  { label: "This and following events", value: "following" },
  { label: "All events", value: "all" },
];

const Events = () => (
  <GalleryForm defaultValues={{ edit: "one" }} errors={{ remove: "Choose what to delete" }}>
    <RadioGroupField fieldName="edit" label="Edit recurring event" options={options} />
    <RadioGroupField fieldName="remove" label="Delete recurring event" required options={options} />
  </GalleryForm>
);

export default gallery("Radio buttons", { Events });
