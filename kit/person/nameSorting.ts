/** Sorting fields of the service, by the company's format of names. */
const fields: Record<string, string> = {
  "last.first.middle": "last_first_middle",
  "first.middle.last": "first_middle_last",
};

/** Returns the field that sorts people by their displayed name. */
export const nameFieldOf = (format?: string) => fields[format ?? ""] ?? "first_name";
export const isNameField = (field: string) => Object.values(fields).includes(field);
