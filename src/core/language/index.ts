/**
 * Exports nothing; the statement only makes this a module that can be re-exported.
 */
export {};
