import type { Id } from "#common/api.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { TooltipIcon } from "#kit/feedback/TellingMark.tsx";
import { surveyTypeIcons } from "../../constants.tsx";
import type { RespondentSlot } from "./rules.ts";

type PlaceFieldProps = { name: string; place: RespondentSlot; /** Ids of employees selected for other respondent slots. */ taken: Id[] };

/** Selects the employee for a respondent slot of an evaluation, such as the supervisor. */
export const RespondentField = ({ name, place, taken }: PlaceFieldProps) => (
  <div className="relative">
    <UsersSingleSelectField
      name={name}
      label={<span className="inline-block max-w-[calc(100%-64px)] truncate align-top">{place.name}</span>}
      required={place.required}
      exclude={taken}
    />
    <span className="absolute top-0.5 right-0 flex gap-2">
      {place.note && <TooltipIcon title={place.note} />}
      {place.surveyName && <ActionIcon icon={surveyTypeIcons.evaluation} title={place.surveyName} />}
    </span>
  </div>
);
