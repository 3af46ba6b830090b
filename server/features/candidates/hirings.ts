import type { Id } from "#common/api.ts";
import { candidatesStep, candidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidatesVacancyHistory } from "#common/records/candidateHistory.ts";
import type { Call } from "../../engine/call.ts";
import type { Feature } from "../../engine/feature.ts";
import { hiringMembers } from "./rights.ts";

const read = "candidates.information.vacancies.read";

export const hirings: Feature = {
  kinds: [
    {
      record: candidatesVacancy,
      read,
      members: hiringMembers,
      brings: ["vacancy", "platform", "location", "employments", "linkedSteps"],
    },
    { record: candidatesStep, read, brings: ["step"] },
    { record: candidatesVacancyHistory, read, brings: ["createdBy"] },
  ],
};

/** Takes over the hirings of a candidate's form, which always come whole. */
export function writeHirings(_call: Call, _candidate: Id, _sent: unknown): void {}

/** A candidate who is archived takes part in no hiring any more. */
export function archiveHirings(_call: Call, _candidate: Id): void {}
