/*
 * Offers two folded sections of the event form, one for the connected calendar account and one for
 * the video meeting. All values live in the surrounding react-hook-form context, so the component
 * must be rendered inside that form. `stored` is what the event had before editing: it decides
 * which sections start open, which meeting types are offered and whether the link counts as
 * already stored.
 */
import { LinkRegular } from "@fluentui/react-icons";
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { eventMeetTypes, type EventMeetType } from "#common/records/event.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useEventsAccountsList } from "../store.ts";
import { EventsMeetLinkMenu } from "./EventsMeetLinkMenu.tsx";
import { FoldedSection } from "#kit/card/FoldedSection.tsx";
import type { Values } from "./values.ts";

const texts = "events:components.creationVariantFields";

type VariantProps = {
  /** The event's current values; undefined for a new one. */
  stored?: { calendarAccount?: string | null; meetType?: string | null; meetLink?: string | null } | undefined;
};

/** Selects the external calendar of an event and the type of video meeting. */
export function EventsCreationVariantFields({ stored }: VariantProps) {
  const { t } = useTranslation("events");
  // `background`: an error does not replace the page
  const { list } = useEventsAccountsList({ autoload: true, background: true });
  // Each section starts open if the event already has a value there, so that existing settings are
  // not hidden behind a fold.
  return (
    <>
      <FoldedSection title={t(`${texts}.account.button`)} startsOpen={!!stored?.calendarAccount}>
        <InputSelectField
          name="googleAccount"
          markDirty
          isClearable
          needUnregister={false}
          label={t(`${texts}.account.label`)}
          options={list.map(({ id, email }) => ({ value: id, label: email }))}
        />
      </FoldedSection>
      <FoldedSection title={t(`${texts}.meeting.button`)} startsOpen={!!stored?.meetType}>
        <MeetingFields stored={stored} />
      </FoldedSection>
    </>
  );
}

/**
 * Watches the account as well as the meeting values, so choosing or clearing an account above
 * changes the offered types at once.
 */
function MeetingFields({ stored }: VariantProps) {
  const { t } = useTranslation("events");
  const { setValue, clearErrors } = useFormContext<Values>();
  const [account, meetType, meetLink] = useWatch<Values, ["googleAccount", "meetType", "meetLink"]>({
    name: ["googleAccount", "meetType", "meetLink"],
  });
  function toggleType(type: EventMeetType) {
    // The checkboxes act like radio buttons that can be cleared: selecting another type replaces
    // the current one, and clicking the selected type again stores "", which means no meeting.
    setValue("meetType", type === meetType ? "" : type, { shouldDirty: true });
    // An error about the link may belong to the type that was just left, whose text field is no
    // longer shown.
    clearErrors("meetLink");
  }
  // without a connected calendar, a new event can only have a link that the user enters
  const availableTypes = eventMeetTypes.toReversed().filter((type) => type === "custom" || account || stored);
  // Compares with the stored link, so the row with the menu disappears as soon as the user edits
  // the text, and an empty link never counts as stored. With "abc" stored, typing "abcd" hides the
  // row and restoring "abc" shows it again.
  const isLinkStored = !!meetLink && meetLink === stored?.meetLink;
  // The checkboxes lock for an existing event with any link in the form, including one just typed.
  // Emptying the field or removing the link through the menu unlocks them. A new event is not
  // locked.
  return (
    <div className="flex flex-col gap-2">
      {availableTypes.map((type) => (
        <div key={type}>
          <FormControlLabel
            label={t(`${texts}.meetType.${type}.label`)}
            // the link must be removed before another type can be selected
            disabled={!!stored && !!meetLink}
            control={<Checkbox checked={meetType === type} onChange={() => toggleType(type)} />}
          />
          {isLinkStored && meetType === type && (
            <div className="flex items-center gap-2 pl-7">
              <LinkRegular fontSize={16} className="flex-none text-muted" />
              <OverflowText className="min-w-0 flex-1 text-xs">{meetLink}</OverflowText>
              <EventsMeetLinkMenu link={meetLink} />
            </div>
          )}
        </div>
      ))}
      {meetType === "custom" && (
        <InputTextField
          name="meetLink"
          markDirty
          label={t(`${texts}.meetLink.label`)}
          placeholder={t(`${texts}.meetLink.placeholder`)}
          slotProps={{ htmlInput: { inputMode: "url" } }}
        />
      )}
    </div>
  );
}
