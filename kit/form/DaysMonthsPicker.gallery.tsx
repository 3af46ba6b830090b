/*
 * Shows the day-of-year field filled and required, empty with a placeholder, with an error
 * message, and disabled. The first value is 31 March, the last day of a long month.
 */
import { gallery } from "../gallery/gallery.ts";
import { DaysMonthsPicker } from "./DaysMonthsPicker.tsx";
import { GalleryForm } from "./GalleryForm.tsx";

const Yearly = () => (
  <GalleryForm defaultValues={{ review: { day: "31", month: "3" } }} errors={{ bonus: "Date is required field" }}>
    <DaysMonthsPicker name="review" label="Yearly review" required markDirty />
    <DaysMonthsPicker name="start" label="Start of the year" placeholder="Select day" markDirty />
    <DaysMonthsPicker name="bonus" label="Bonus" placeholder="Select day" />
    <DaysMonthsPicker name="fixed" label="Set by the law" placeholder="None" disabled />
  </GalleryForm>
);

export default gallery("Day of the year", { Yearly });
