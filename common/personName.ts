/** How a company can write the names of people. */
export const NameFormat = { lastFirstMiddle: "last.first.middle", firstMiddleLast: "first.middle.last" } as const;
export type NameFormat = (typeof NameFormat)[keyof typeof NameFormat];

type NameParts = { firstName?: string | null; middleName?: string | null; lastName?: string | null };

/** A person's name as the company writes it, with the first name first as long as nothing is settled. A missing part leaves its blank. */
export function personName({ firstName, middleName, lastName }: NameParts, format?: string) {
  const parts = format === NameFormat.lastFirstMiddle ? [lastName, firstName, middleName] : [firstName, middleName, lastName];
  return parts.map((part) => part ?? "").join(" ");
}
