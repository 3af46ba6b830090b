/*
 * Shows the time zone field with a saved zone under its default name, as a required field with its
 * own label, and disabled.
 */
import { GalleryForm } from "../form/GalleryForm.tsx";
import { gallery } from "../gallery/gallery.ts";
import { TimeZoneSelectField } from "./TimeZoneSelectField.tsx";

const Zones = () => (
  <GalleryForm defaultValues={{ timezone: "Europe/Kyiv" }}>
    <TimeZoneSelectField markDirty />
    <TimeZoneSelectField name="meeting" label="Zone of the meeting" required />
    <TimeZoneSelectField name="fixed" disabled />
  </GalleryForm>
);

export default gallery("Time zone", { Zones });
