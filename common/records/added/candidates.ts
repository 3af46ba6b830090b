import { extend, link, links } from "../../record.ts";
import { comment } from "../comment.ts";
import { file } from "../file.ts";
import { user } from "../user.ts";

/** Employees know the candidates they were, and files the candidates who hold them. */
export const userCandidate = extend(user, { candidateId: link("candidate") });
export const fileCandidates = extend(file, { candidates: links("candidate", "files") });
/** What is said beside a candidate. */
export const commentCandidate = extend(comment, { candidateId: link("candidate", { owner: true }) });

declare module "../../record.ts" {
  interface Extensions {
    userCandidate: typeof userCandidate;
    fileCandidates: typeof fileCandidates;
    commentCandidate: typeof commentCandidate;
  }
}
