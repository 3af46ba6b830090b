/*
 * Gallery page for the date fields, with one form for plain days and one for moments in a time
 * zone. The draft value is the telling case: midnight at +03:00 is 17:00 on 30 April in New York,
 * yet the field is meant to keep 1 May.
 */
import { gallery } from "../gallery/gallery.ts";
import { DateField } from "./DateField.tsx";
import { DateTimeField } from "./DateTimeField.tsx";
import { GalleryForm } from "./GalleryForm.tsx";

/**
 * Both the initial hire date and the earliest moment allowed for the test period.
 */
const hired = "2019-09-02";

/** Drafts contain a selected day with time and offset, but it is the same day in every time zone. */
const Days = () => (
  <GalleryForm defaultValues={{ birthDate: "1991-03-14", hireDate: hired, draft: "2024-05-01T00:00:00.000+03:00" }}>
    <DateField name="birthDate" label="Birth date" markDirty disableFuture allowClear titleClear="Clear birth date" />
    <DateField name="hireDate" label="Hire date" required markDirty timezone="America/New_York" />
    <DateField name="testPeriod" label="Test period end date" placeholder="Select test period end date" markDirty minDateTime={hired} />
    <DateField name="draft" label="From a draft" markDirty timezone="America/New_York" />
    <DateField name="holiday" label="Holiday" format="dd.MM" />
    <DateField name="closed" label="Dismissal date" placeholder="Select dismissal date" disabled />
  </GalleryForm>
);

/**
 * The start is given in UTC: 22:30 on 1 May is 01:30 on 2 May in Kyiv, so the zone changes the day
 * too.
 */
const Moments = () => (
  <GalleryForm defaultValues={{ start: "2024-05-01T22:30:00Z" }}>
    <DateTimeField name="start" label="Start event" required zone="Europe/Kyiv" trigger="end" />
    <DateTimeField name="end" label="End date" zone="Europe/Kyiv" placeholder="Select end" />
  </GalleryForm>
);

export default gallery("Dates", { Days, Moments });
