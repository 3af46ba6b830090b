import type { CandidateEntry } from "./store.ts";

/** What the form of a new candidate takes over from another one: no papers, and only hirings that still go on. */
export function toCopy({ files: _, linkedVacancies, ...rest }: CandidateEntry) {
  const going = (linkedVacancies ?? []).filter(({ status }) => status === "active");
  return { ...rest, linkedVacancies: going.map(({ id: __, ...hiring }) => hiring) };
}

/** The candidate as the form of a new employee begins with one. The company keeps other fields of its own for employees. */
export function toEmployee(candidate: CandidateEntry) {
  const { id, name, linkedVacancies: _, usersCandidates: __, experiences: ___, fieldsValues: ____, ...shared } = candidate;
  return { ...shared, id, candidate: { id, name } };
}
