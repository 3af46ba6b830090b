/** Hides the label of a field below column titles, except on phones and for screen readers. */
export const underHeading = "sm:[&>.MuiInputLabel-root]:sr-only";
