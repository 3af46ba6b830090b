import type { Id } from "#common/api.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { surveyTypeIcons } from "../../constants.tsx";
import type { RespondentSlot } from "./rules.ts";

type RespondentFieldProps = {
  name: string;
  slot: RespondentSlot;
  /** Ids of employees selected for other respondent slots. */
  takenIds: Id[];
};

/** Selects the employee for a respondent slot of an evaluation, such as the supervisor. */
export const RespondentField = ({ name, slot, takenIds }: RespondentFieldProps) => (
  <div className="relative">
    <UsersSingleSelectField
      name={name}
      label={<span className="inline-block max-w-[calc(100%-64px)] truncate align-top">{slot.name}</span>}
      required={slot.required}
      exclude={takenIds}
    />
    <span className="absolute top-0.5 right-0 flex gap-2">
      {slot.note && <TooltipIcon title={slot.note} />}
      {slot.surveyName && <ActionIcon icon={surveyTypeIcons.evaluation} title={slot.surveyName} />}
    </span>
  </div>
);
