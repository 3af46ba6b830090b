/** What a company may be called in its address, "acme" in "acme.vorkan.test". */
export const clientNamePattern = /^[a-z0-9-]+$/;
