import { extend, link, links } from "../../record.ts";
import { comment } from "../comment.ts";
import { file } from "../file.ts";
import { user } from "../user.ts";

/** Candidate from whom the employee was hired. */
export const userCandidate = extend(user, { candidateId: link("candidate") });
/** Candidates that a file is attached to. */
export const fileCandidates = extend(file, { candidates: links("candidate", "files") });
/** Comments on candidates. */
export const commentCandidate = extend(comment, { candidateId: link("candidate", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    userCandidate: typeof userCandidate;
    fileCandidates: typeof fileCandidates;
    commentCandidate: typeof commentCandidate;
  }
}
