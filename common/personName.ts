/** Name formats that a company can choose. */
export const NameFormat = { lastFirstMiddle: "last.first.middle", firstMiddleLast: "first.middle.last" } as const;
export type NameFormat = (typeof NameFormat)[keyof typeof NameFormat];

type NameParts = { firstName?: string | null; middleName?: string | null; lastName?: string | null };

/** Formats a person's name, first name first by default. Missing parts leave an extra space, which browsers do not display. */
export function personName({ firstName, middleName, lastName }: NameParts, format?: string) {
  const parts = format === NameFormat.lastFirstMiddle ? [lastName, firstName, middleName] : [firstName, middleName, lastName];
  return parts.map((part) => part ?? "").join(" ");
}
