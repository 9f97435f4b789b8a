import type { RemoveKeptAnswers, RemoveLeftovers } from './types';

/** A browser keeps documents in memory, and the cookies of other sites to itself. */
export const removeLeftovers: RemoveLeftovers = async () => {};

export const removeKeptAnswers: RemoveKeptAnswers = () => {};
