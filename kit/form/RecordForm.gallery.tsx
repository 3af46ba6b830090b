/*
 * Demonstrates a form over a record, with a simulated page and service around it. Policies holds
 * the record, the mode and the last body sent; its buttons switch the mode, deliver the record or
 * change it from outside. The new item flows into PolicyForm and on to useRecordForm, and a submit
 * comes back through save, which prints the body below the form.
 */
import Button from "@mui/material/Button";
import { useEffect, useRef, useState } from "react";
import { Link } from "react-router";
import { day, declareRecord, number, text, type RecordOf } from "#common/record.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { DraftsIndicator } from "../drafts/DraftsIndicator.tsx";
import { gallery } from "../gallery/gallery.ts";
import { DateField } from "./DateField.tsx";
import { FormCard, FormFrame } from "./FormFrame.tsx";
import { FormContents } from "./GalleryForm.tsx";
import { InputNumberField } from "./InputNumberField.tsx";
import { InputTextField } from "./InputTextField.tsx";
import { recordSchema } from "./recordSchema.ts";
import { useRecordForm } from "./useRecordForm.ts";

/**
 * Both the Policy type and the schema below are derived from this declaration, so a new field
 * starts here and then needs an entry in empty and toValues.
 */
const policy = declareRecord("policy", {
  name: text({ required: true, max: 190 }),
  days: number({ min: 0, max: 366 }),
  since: day(),
  note: text({ max: 5000 }),
});
/**
 * Timestamps are left out, so the sample record does not have to carry them.
 */
type Policy = Omit<RecordOf<typeof policy>, "createdAt" | "updatedAt">;

const stored: Policy = { id: "policy-1", name: "Vacation", days: 20, since: "2024-03-10", note: "Counted from the hire date" };
/**
 * The casts widen null, so that these fields can later hold a number or a date as well.
 */
const empty = { name: "", days: null as string | number | null, since: null as string | null, note: "" };
/**
 * Drops the id, which is not a form field, and turns a missing note into empty text for the input.
 */
const toValues = ({ name, days, since, note }: Policy) => ({ name, days, since, note: note ?? "" });
const schema = recordSchema(policy, "positions");

type PolicyFormProps = {
  mode: "create" | "edit" | "copy";
  item?: Policy | null;
  status?: RequestStatus;
  save: (body: unknown) => Promise<unknown>;
};

function PolicyForm({ mode, item, status, save }: PolicyFormProps) {
  // Differs by mode, for example "edit-policy" and "copy-policy", so the modes do not share a
  // draft id.
  const draftId = `${mode}-policy`;
  const form = useRecordForm({
    mode,
    item,
    status,
    type: "policies",
    draftId,
    records: { load: async () => true, get: () => item ?? undefined },
    empty,
    toValues,
    schema,
    presets: { days: 24 },
    // Sends only the fields that the hook names. If names is ["days"] and days is 28, the body is
    // { days: 28 }.
    onSubmit: (values, names) => save(Object.fromEntries(Object.entries(values).filter(([name]) => names.includes(name)))),
  });
  const renderCount = useRef<HTMLOutputElement>(null);
  // Has no dependency list, so it runs after every render of this component. It writes to the DOM
  // directly, because counting in state would cause another render. The empty output counts as 0,
  // so the first run writes 1.
  useEffect(() => void (renderCount.current!.value = String(Number(renderCount.current!.value) + 1)));
  return (
    <>
      <FormFrame form={form} url="/Modal" hasPage={false}>
        <FormCard title="Main information">
          <div className="grid gap-5 md:grid-cols-3">
            <InputTextField name="name" label="Name" required markDirty />
            <InputNumberField name="days" label="Days a year" markDirty />
            <DateField name="since" label="In force since" markDirty />
          </div>
        </FormCard>
        <FormCard title="Notes">
          <InputTextField name="note" label="Note" multiline markDirty />
        </FormCard>
      </FormFrame>
      <div className="mt-4 flex items-center gap-2">
        <DraftsIndicator id={draftId} />
        <span className="ml-auto text-xs text-faint">
          Drawn <output ref={renderCount} aria-label="Drawn" /> times
        </span>
      </div>
      <FormContents methods={form.methods as never} />
    </>
  );
}

/** Simulates a page and the service. */
function Policies() {
  // Also the key of PolicyForm, so another mode mounts a new form instead of reusing the state of
  // the previous one.
  const [mode, setMode] = useState<PolicyFormProps["mode"]>("edit");
  // Null until a button delivers the record. Copy mode does not wait for it and gets the stored
  // record at once.
  const [item, setItem] = useState<Policy | null>(null);
  const [sent, setSent] = useState("");
  const accepts = useRef(true);
  // Builds on the current record, or on the stored one if none has arrived, so changes add up:
  // days goes from 20 to 28 and then to 36.
  const respond = (change: Partial<Policy>) => setItem({ ...(item ?? stored), ...change });

  /** Fails every other time, starting with the first. */
  async function save(body: unknown) {
    setSent(JSON.stringify(body));
    // Flipped before it is returned, so the initial true gives false on the first call and true on
    // the second.
    accepts.current = !accepts.current;
    return accepts.current;
  }
  return (
    <>
      <div className="mb-5 flex flex-wrap gap-2">
        {(["edit", "create", "copy"] as const).map((kind) => (
          <Button key={kind} size="small" variant="outlined" onClick={() => setMode(kind)}>
            {kind}
          </Button>
        ))}
        <Button size="small" onClick={() => respond({})}>
          The record arrives
        </Button>
        <Button size="small" onClick={() => respond({ name: "Paid leave", days: (item?.days ?? 20) + 8 })}>
          A colleague changes it
        </Button>
        <Link to="/Modal" className="ml-auto">
          Leave
        </Link>
      </div>
      <PolicyForm key={mode} mode={mode} item={mode === "copy" ? stored : item} save={save} />
      <output aria-label="Sent" className="text-xs text-faint">
        {sent}
      </output>
    </>
  );
}

export default gallery("Form over a record", { Policies });
