/*
 * Shows one collapsible section for each type of subject the user may read, each with a field to
 * pick new subjects. The form value of a type holds earlier and new entries together, so the
 * sections hide the earlier ones from the field and change only the ids they are given. Each
 * picked chip carries a select that writes the access of its entry back to the same form value.
 */
import { ChevronDown16Regular } from "@fluentui/react-icons";
import { useMemo, useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { AccessSubject, AccessType } from "#common/records/knowledge.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { AccessTypeSelect, defaultAccess } from "./AccessTypeSelect.tsx";
import { pickers, readPermission, type Entry } from "./subjects.ts";

type AddSubjectsProps = {
  /** People, departments and others that already had access when the dialog opened. */
  existing: Record<AccessSubject, Entry[]>;
  /**
   * Passed down to the select on each chip, which then offers only the types that go beyond
   * reading.
   */
  isPublic: boolean;
};

/** Grants access to more people, departments and positions. One type is expanded at a time. */
export function AddSubjects({ existing, isPublic }: AddSubjectsProps) {
  const can = useCan();
  // Undefined while all sections are closed. Picked entries are kept in the form rather than in a
  // section, so this state holds nothing but the expanded type.
  const [open, setOpen] = useState<AccessSubject>();
  return (
    <div className="border-y border-line-raised">
      {pickers
        .filter(({ subject }) => can(readPermission[subject]))
        .map(({ subject, Field }) => (
          <SubjectSection
            key={subject}
            subject={subject}
            Field={Field}
            existing={existing[subject]}
            isPublic={isPublic}
            isOpen={open === subject}
            onToggle={() => setOpen(open === subject ? undefined : subject)}
          />
        ))}
    </div>
  );
}

type SubjectSectionProps = Pick<(typeof pickers)[number], "subject" | "Field"> & {
  existing: Entry[];
  isPublic: boolean;
  isOpen: boolean;
  onToggle: () => void;
};

function SubjectSection({ subject, Field, existing, isPublic, isOpen, onToggle }: SubjectSectionProps) {
  const { t } = useTranslation("knowledge");
  const { setValue, getValues } = useFormContext<Record<string, Entry[]>>();
  // Subjects that had access before are edited in the list of grants, so the field neither offers
  // them nor shows them as chips. They remain in the form value, and saving relies on that: an
  // earlier entry missing there counts as removed.
  const exclude = useMemo(() => existing.map(({ id }) => id), [existing]);
  const title = t(`knowledge:components.accessEntitiesField.type.${subject}`);
  const readEntries = () => getValues(subject);
  // Filters by id instead of emptying the value, even for clearing, because the earlier entries
  // share the same array and would otherwise be lost.
  const removeEntries = (ids: string[]) =>
    setValue(
      subject,
      readEntries().filter(({ id }) => !ids.includes(id)),
    );
  // Skips ids that already have an entry, so their chosen access survives. With an entry a set to
  // "full" and the ids a and b, a keeps "full" and b is appended with "edit".
  function addEntries(ids: string[]) {
    const currentIds = readEntries().map(({ id }) => id);
    const added = ids.filter((id) => !currentIds.includes(id)).map((id): Entry => ({ id, accessType: defaultAccess }));
    setValue(subject, [...readEntries(), ...added]);
  }
  return (
    <section className="border-b border-line-soft px-5 last:border-0">
      <h3>
        <button
          type="button"
          aria-expanded={isOpen}
          className="flex h-11 w-full items-center justify-between rounded-sm font-semibold text-ink"
          onClick={onToggle}
        >
          {title}
          <ChevronDown16Regular className={isOpen ? "rotate-180" : ""} />
        </button>
      </h3>
      {isOpen && (
        <div className="pb-4">
          <Field
            name={subject}
            label=""
            exclude={exclude}
            fullWidthOptions
            customGetMultiSelected={(current: Entry[]) => current.map(({ id }) => id).filter((id) => !exclude.includes(id))}
            additionalCheapLabel={{ component: ChipAccessSelect, props: { subject, isPublic } }}
            preventDefaultOnChange
            preventDefaultOnDelete
            preventDefaultOnClear
            onChange={addEntries}
            onDelete={(id) => removeEntries([id])}
            onClear={removeEntries}
          />
        </div>
      )}
    </section>
  );
}

/** Selects the access of a newly added entry. */
function ChipAccessSelect({ id, subject, isPublic }: { id: string; subject: AccessSubject; isPublic: boolean }) {
  const { setValue } = useFormContext<Record<string, Entry[]>>();
  // Watching, rather than reading once, renders the select again after each change, so it shows
  // the type just chosen.
  const entries = useWatch({ name: subject }) as Entry[];
  // Replaces one entry and keeps the others and their order, since the whole array is written
  // back.
  const change = (accessType: AccessType) =>
    setValue(
      subject,
      entries.map((entry) => (entry.id === id ? { id, accessType } : entry)),
    );
  // Used only for the accessible label, which goes without a name while no record is found.
  const name = useRecord<{ name: string }>(subject, id)?.name ?? "";
  return (
    <AccessTypeSelect name={name} selected={entries.find((entry) => entry.id === id)?.accessType} isPublic={isPublic} onChange={change} />
  );
}
