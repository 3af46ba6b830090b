/** Class of a field in a row under common headings: only phones show its own label, though assistants always read it. */
export const underHeading = "sm:[&>.MuiInputLabel-root]:sr-only";
