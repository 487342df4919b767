// Bytes as plain letters (RFC 4648, padded, in one line).
#pragma once

#include <optional>
#include <string>
#include <string_view>

std::string encodeBase64(std::string_view bytes);
std::optional<std::string> decodeBase64(std::string_view text);  // line breaks are skipped
