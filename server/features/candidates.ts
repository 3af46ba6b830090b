import {
  candidatesContact,
  candidatesEducation,
  candidatesExperience,
  candidatesPortfolio,
  candidatesSkill,
  fileCandidates,
  userCandidate,
  usersCandidates,
} from "#common/records/candidate.ts";
import { candidateHistory } from "#common/records/candidateHistory.ts";
import type { Feature } from "../engine/feature.ts";
import { candidateKind } from "./candidates/kind.ts";

export const candidates: Feature = {
  kinds: [
    candidateKind,
    { record: candidatesContact },
    { record: candidatesPortfolio },
    { record: candidatesEducation },
    { record: candidatesExperience },
    { record: candidatesSkill, brings: ["skill", "range"] },
    { record: usersCandidates, brings: ["user"] },
    { record: candidateHistory, read: "candidates.information.history.read", brings: ["user"] },
  ],
  extensions: [{ adds: userCandidate }, { adds: fileCandidates }],
};
