import { evaluateeVariable } from "#common/records/survey.ts";

type Named = { firstName: string; lastName: string };
/** The evaluated person of a run is an employee (`evaluatee`) or a candidate (`evaluatee_candidate`). */
type Run<Employee, Candidate> = { evaluatee?: Employee | null; evaluatee_candidate?: Candidate | null };

/** Returns the evaluated person, or a nullish value if the person was deleted. */
export const evaluateeOf = <Employee, Candidate>({ evaluatee, evaluatee_candidate }: Run<Employee, Candidate>) =>
  evaluatee ?? evaluatee_candidate;

/** Replaces the variable for the evaluated person's name in a text. */
export function fillInEvaluatee<Text extends string | null>(text: Text, run: Run<Named, Named>): Text {
  const person = evaluateeOf(run);
  return person ? (text?.replaceAll(evaluateeVariable, () => `${person.firstName} ${person.lastName}`) as Text) : text;
}
