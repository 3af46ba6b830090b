import { useClientUrl } from "#core/session/useClientUrl.ts";

export const careerPath = "/x/career";

/** Returns the public URL of the career page. */
export const useCareerUrl = () => useClientUrl() + careerPath;
