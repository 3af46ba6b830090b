import { useWebAddress } from "#core/session/useWebAddress.ts";

export const careerPath = "/x/career";

/** Returns the public address of the career page. */
export const useCareerUrl = () => useWebAddress() + careerPath;
