/** A copy of plain data that shares nothing with it. */
export const deepCopy = <Data>(data: Data): Data => JSON.parse(JSON.stringify(data));
