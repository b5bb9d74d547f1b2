/** For `promise.catch(ignore)`: a failure that nobody could repair and nobody needs to hear of. */
export const ignore = (): undefined => undefined;
