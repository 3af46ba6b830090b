import { useMemo, type ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { candidates } from "./store.ts";

const pickers = sectionPickers(candidates);
const sortBy = "first_name";

/** Selects several candidates. */
export const CandidatesMultiSelectField = (props: ComponentProps<typeof pickers.MultiSelectField>) => (
  <pickers.MultiSelectField sortBy={sortBy} {...props} />
);

type SingleProps = ComponentProps<typeof pickers.SingleSelectField> & {
  /** Whether to offer only candidates with an e-mail address. */
  email?: boolean;
  /** Whether to offer only candidates who are not employees yet. */
  associatedUser?: boolean;
  /** Whether to include archived candidates. */
  allUsersStatus?: boolean;
};

/** Selects a candidate. */
export function CandidatesSingleSelectField({ email, associatedUser, allUsersStatus, ...props }: SingleProps) {
  const filters = useMemo(
    () => ({ ...(email && { email }), ...(associatedUser && { associatedUser: false }), ...(allUsersStatus && { status: "all" }) }),
    [email, associatedUser, allUsersStatus],
  );
  return <pickers.SingleSelectField filters={filters} sortBy={sortBy} {...props} />;
}
