#pragma once

#include <functional>
#include <map>
#include <string>

// Requests to web servers with named values, which may hold any character. The answer comes once, on a later
// frame; status 0 means that there was none in time.
using Form = std::map<std::string, std::string>;
using WebAnswer = std::function<void(int status, const std::string& body)>;

void httpGet(const std::string& url, WebAnswer answer, const Form& form = {}, double seconds = 3);
void httpPost(const std::string& url, WebAnswer answer, const Form& form = {}, double seconds = 3);
