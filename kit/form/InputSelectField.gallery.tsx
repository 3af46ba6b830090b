/*
 * Shows select fields in a form with preset values and in a filter without any. The first form
 * covers clearing, excluded and missing options, a disabled field and one that can be removed from
 * the page.
 */
import Button from "@mui/material/Button";
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { InputSelectField } from "./InputSelectField.tsx";

/**
 * The last label is long on purpose, to show how the list treats text that does not fit.
 */
const statuses = [
  { value: "active", label: "Active" },
  { value: "blocked", label: "Blocked" },
  { value: "dismissed", label: "Dismissed at the end of the notice period, with all equipment returned" },
];

/**
 * `next` starts with the excluded option "blocked": it is displayed as the current value but
 * hidden in the list, so it can't be picked again after another choice.
 */
function Statuses() {
  // Hiding unmounts the field `hideable`, which unregisters it unless a submit is running, so its
  // value leaves the printed contents.
  const [isHidden, hide] = useState(false);
  return (
    <GalleryForm defaultValues={{ status: "active", next: "blocked", hideable: "active" }} errors={{ reason: "Reason is required field" }}>
      <InputSelectField name="status" label="Status" required markDirty options={statuses} />
      <InputSelectField
        name="next"
        label="Next status"
        isClearable
        markDirty
        placeholder="Select status"
        options={statuses}
        exclude={["blocked"]}
      />
      <InputSelectField name="reason" label="Reason" placeholder="Select reason" options={[]} />
      <InputSelectField name="fixed" label="Set by the process" placeholder="None yet" disabled options={statuses} />
      {!isHidden && <InputSelectField name="hideable" label="Goes when hidden" options={statuses} />}
      <Button onClick={() => hide(!isHidden)}>{isHidden ? "Show" : "Hide"}</Button>
    </GalleryForm>
  );
}

const Filter = () => (
  <GalleryForm>
    <InputSelectField name="status" label="Status" variant="standard" placeholder="Select status" options={statuses} />
  </GalleryForm>
);

export default gallery("Select", { Statuses, Filter });
