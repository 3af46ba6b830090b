const fields: Record<string, string> = {
  "last.first.middle": "last_first_middle",
  "first.middle.last": "first_middle_last",
};

/** By what people are sorted so that a list follows their names as the company writes them. */
export const nameFieldOf = (format?: string) => fields[format ?? ""] ?? "first_name";
export const isNameField = (field: string) => Object.values(fields).includes(field);
