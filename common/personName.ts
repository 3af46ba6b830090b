type NameParts = { firstName?: string | null; middleName?: string | null; lastName?: string | null };

/** A person's name as the company writes it: "first.middle.last", else the last name first. A missing part leaves its blank. */
export function personName({ firstName, middleName, lastName }: NameParts, format?: string) {
  const parts = format === "first.middle.last" ? [firstName, middleName, lastName] : [lastName, firstName, middleName];
  return parts.map((part) => part ?? "").join(" ");
}
