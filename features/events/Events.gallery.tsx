/*
 * Shows the parts of the events feature with fixed sample data, as three entries of a gallery: a
 * person's list of events, the recurrence fields with their tooltips, and the email dialog. Each
 * entry is a component without props, and the samples are constants outside the components, so
 * they stay the same objects between renders. The email entry also displays what the dialog
 * returned, which makes its result visible without sending the answer anywhere from here.
 */
import Button from "@mui/material/Button";
import { useState } from "react";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryCompany } from "#kit/select/gallery/GalleryCompany.tsx";
import { EventsRecurrenceTooltip } from "./dialogs/EventsRecurrenceTooltip.tsx";
import { emptyValues } from "./form/values.ts";
import { EventsInfoBox, useEmailDialog } from "./public.ts";
import { EventsRecurrenceFields } from "./recurrence/EventsRecurrenceFields.tsx";

/**
 * The samples are out of order on purpose of the demonstration: `EventsInfoBox` sorts by `start`,
 * so "Stand-up" of 5 October moves above the interview of 7 October. Between them they cover a
 * series, single events, an event without a type and a long title that spans several days.
 */
const events = [
  { id: "2", title: "Interview with a baker", start: "2026-10-07 10:00", end: "2026-10-07 11:00", type: { color: "purple" } },
  {
    id: "1",
    title: "Stand-up",
    start: "2026-10-05 06:30",
    end: "2026-10-05 06:45",
    recurrence: ["RRULE:FREQ=DAILY"],
    type: { color: "blue" },
  },
  { id: "3", title: "Поїздка до Львова з усією командою й партнерами", start: "2026-10-09 21:00", end: "2026-10-11 15:00" },
];

/**
 * The second box gets an empty array, to show how the box looks when there is nothing to list.
 */
const PersonEvents = () => (
  <div className="max-w-80">
    <EventsInfoBox events={events} />
    <EventsInfoBox events={[]} />
  </div>
);

/**
 * This is in UTC. In October, Kyiv is three hours ahead, so the form's event starts there on
 * Monday 5 October at 10:00.
 */
const start = "2026-10-05T07:00:00.000Z";
/**
 * Each rule is also the React key of its tooltip, so the strings must differ. The last one means
 * the first Monday of every second month, until 1 October 2027 at 00:00 UTC.
 */
const rules = [
  "FREQ=WEEKLY;BYDAY=MO",
  "FREQ=WEEKLY;INTERVAL=3;BYDAY=TU,FR;COUNT=5",
  "FREQ=MONTHLY;BYMONTHDAY=5",
  "FREQ=MONTHLY;INTERVAL=2;BYDAY=MO;BYSETPOS=1;UNTIL=20271001T000000Z",
];

/**
 * The custom values are spread over `emptyValues`, so the form has a complete set of fields and
 * the sample names just those that differ. `onTouch` does nothing because no other part of the
 * sample depends on it.
 */
const Recurrence = () => (
  <>
    <GalleryForm
      defaultValues={{
        ...emptyValues,
        start,
        timezone: "Europe/Kyiv",
        recurrenceFrequency: "CUSTOM",
        recurrenceCustomMetric: "WEEKLY",
        recurrenceCustomInterval: "2",
        recurrenceCustomWeekday: [0, 2],
        recurrenceEndType: "AFTER_EVENTS",
        recurrenceEndCount: "5",
      }}
    >
      <div className="md:col-span-2">
        <EventsRecurrenceFields onTouch={() => {}} />
      </div>
    </GalleryForm>
    <p className="mt-4 flex gap-4">
      {rules.map((recurrence) => (
        <EventsRecurrenceTooltip
          key={recurrence}
          recurrence={recurrence}
          start="2026-10-05 07:00"
          timezone="Europe/Kyiv"
          userTimezone="Europe/Kyiv"
        />
      ))}
    </p>
  </>
);

const email = { theme: "We look forward to you", template: { id: "1", text: "Hello {{Name}}" }, messageAccount: { id: "1" } };
const person = { name: "Nina Petrenko", email: "nina@mail.test" };

/**
 * The hook is called here and not in `StepEmails`, because a component can't use context from a
 * provider that it renders itself.
 */
function EmailButtons() {
  const openEmailDialog = useEmailDialog();
  const [result, setResult] = useState("");
  // Taking the type of `question` from the hook's own function makes the samples fail type
  // checking if the dialog's input changes. The click waits until the dialog's promise resolves,
  // then stores the answer as JSON. For `undefined`, `JSON.stringify` gives `undefined`, and the
  // text stays empty.
  const button = (title: string, question: Parameters<typeof openEmailDialog>[0]) => (
    <Button variant="outlined" onClick={async () => setResult(JSON.stringify(await openEmailDialog(question)))}>
      {title}
    </Button>
  );
  // The second and third samples each lack one thing, the person's email or the template, so the
  // dialog can be compared with the complete case.
  return (
    <div className="flex flex-wrap items-center gap-2">
      {button("Email", { automation: email, person })}
      {button("Without a recipient", { automation: email, person: { name: person.name } })}
      {button("Without a template", { automation: { ...email, template: null }, person })}
      <span className="wrap-anywhere">{result}</span>
    </div>
  );
}
/**
 * The record has the id "1", the same as `email.template.id`, so the template chosen in the sample
 * is among the listed ones.
 */
const StepEmails = () => (
  <GalleryCompany records={{ "/templates": { kind: "template", all: [{ id: "1", name: "Invitation" }] } }}>
    <EmailButtons />
  </GalleryCompany>
);

export default gallery("Events", { PersonEvents, Recurrence, StepEmails });
