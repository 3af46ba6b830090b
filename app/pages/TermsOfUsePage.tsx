export const TermsOfUsePage = () => null;
