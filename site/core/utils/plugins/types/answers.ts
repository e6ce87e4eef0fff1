/**
 * Callbacks for a plug-in's outcome; what failed arrives untyped, as `unknown`.
 */
export type Answer<T = void> = (answer: T) => void;
export type Failure = (error: unknown) => void;
