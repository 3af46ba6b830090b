import { useMemo, type ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { candidates } from "./store.ts";

const pickers = sectionPickers(candidates);
const sortBy = "first_name";

/** Several candidates. */
export const CandidatesMultiSelectField = (props: ComponentProps<typeof pickers.MultiSelectField>) => (
  <pickers.MultiSelectField sortBy={sortBy} {...props} />
);

type SingleProps = ComponentProps<typeof pickers.SingleSelectField> & {
  /** Offers only those who can be written to. */
  email?: boolean;
  /** Only those who have not become employees yet. */
  associatedUser?: boolean;
  /** The archived ones too. */
  allUsersStatus?: boolean;
};

/** One of the candidates. */
export function CandidatesSingleSelectField({ email, associatedUser, allUsersStatus, ...props }: SingleProps) {
  const filters = useMemo(
    () => ({ ...(email && { email }), ...(associatedUser && { associatedUser: false }), ...(allUsersStatus && { status: "all" }) }),
    [email, associatedUser, allUsersStatus],
  );
  return <pickers.SingleSelectField filters={filters} sortBy={sortBy} {...props} />;
}
